namespace Gildbrook.Classic.Board;

/// <summary>A picture on the board, where a cell is one unit and 100 of the picture's.</summary>
public sealed class BoardSprite(string picture = "") : Drawable
{
    private const float PictureUnitsPerCell = 100;

    private Picture? _picture;

    public string PictureName
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            _picture = null;
        }
    } = picture;

    protected override void Draw(DrawList list, in Matrix3x2 toScreen)
    {
        if (PictureName.Length == 0)
            return;

        _picture ??= App.Pictures.Get(PictureName);
        list.Add(_picture, Matrix3x2.CreateScale(_picture.Size / PictureUnitsPerCell) * toScreen, Tint);
    }
}
