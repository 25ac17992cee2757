using Gildbrook.Contract.Assets;

namespace Gildbrook.Game.Framework.Assets;

/// <summary>
/// The pictures drawn by the asset build, including those downloaded later. The number of a picture is its index plus
/// 1.
/// </summary>
public sealed class ShippedPictures : IPictureSource
{
    private readonly AssetFolder _assets;
    private readonly List<PictureRecord> _records;
    private readonly Dictionary<string, Picture> _pictures;

    public ShippedPictures(AssetFolder assets)
    {
        _assets = assets;
        _records = assets.Index.Pictures;
        _pictures = new Dictionary<string, Picture>(_records.Count);
        ListFrom(0);
    }

    public Picture? Find(string name) => _pictures.GetValueOrDefault(name);

    /// <summary>Adds the pictures of a bundle. Where two pictures have the same name, the later one is used.</summary>
    public void Take(AssetBundle bundle)
    {
        int first = _records.Count;
        if (_assets.Take(bundle))
            ListFrom(first);
    }

    /// <inheritdoc cref="AssetFolder.Take(string, byte[], Action)"/>
    public void Take(string name, byte[] image, Action forget)
    {
        int first = _records.Count;
        if (_assets.Take(name, image, forget))
            ListFrom(first);
    }

    public float AlphaAt(Picture picture, Vector2 place)
    {
        if (picture.Number < 1 || _records[picture.Number - 1].Solid is not { Length: > 0 } solid)
            return 1;

        int column = Math.Clamp((int)(place.X * PictureRecord.SolidCells), 0, PictureRecord.SolidCells - 1);
        int row = Math.Clamp((int)(place.Y * PictureRecord.SolidCells), 0, PictureRecord.SolidCells - 1);
        return (solid[row] >> column) & 1;
    }

    private void ListFrom(int first)
    {
        for (int i = first; i < _records.Count; i++)
        {
            PictureRecord record = _records[i];
            Vector4 borders = record.Borders is [float left, float top, float right, float bottom]
                ? new Vector4(left, top, right, bottom)
                : default;
            _pictures[record.Name] = new Picture(i + 1, record.Name, new Vector2(record.Width, record.Height), borders);
        }
    }
}
