using Gildbrook.Contract.Assets;

namespace Gildbrook.Game.Framework.Assets;

/// <summary>The pictures that the asset build drew. A picture's number is its place in the index, counted from 1.</summary>
public sealed class ShippedPictures : IPictureSource
{
    private readonly List<PictureRecord> _records;
    private readonly Dictionary<string, Picture> _pictures;

    public ShippedPictures(AssetIndex index)
    {
        _records = index.Pictures;
        _pictures = new Dictionary<string, Picture>(_records.Count);
        for (int i = 0; i < _records.Count; i++)
        {
            PictureRecord record = _records[i];
            Vector4 borders = record.Borders is [float left, float top, float right, float bottom] ? new Vector4(left, top, right, bottom) : default;
            _pictures[record.Name] = new Picture(i + 1, record.Name, new Vector2(record.Width, record.Height), borders);
        }
    }

    public Picture? Find(string name) => _pictures.GetValueOrDefault(name);

    public float AlphaAt(Picture picture, Vector2 place)
    {
        if (picture.Number < 1 || _records[picture.Number - 1].Solid is not { Length: > 0 } solid)
            return 1;

        int column = Math.Clamp((int)(place.X * PictureRecord.SolidCells), 0, PictureRecord.SolidCells - 1);
        int row = Math.Clamp((int)(place.Y * PictureRecord.SolidCells), 0, PictureRecord.SolidCells - 1);
        return (solid[row] >> column) & 1;
    }
}
