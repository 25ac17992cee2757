using Gildbrook.Contract.Home;

namespace Gildbrook.Game.Home.Slots;

/// <summary>A thumbnail of an item: the characteristic part of its picture in a frame.</summary>
internal sealed class ItemThumbnail : Box
{
    private const float PictureSize = 160;

    private readonly Image _frame = new("thumb_frame") { TakesPointer = false };
    private readonly Box _tick = new("Tick", at: (-30, -26), anchor: Anchor.TopRight, isShown: false)
    {
        new Image("thumb_tick") { TakesPointer = false },
    };

    public ItemThumbnail(int number, DecorationItemDetail item, Action choose)
        : base($"Choice{number}", size: (220, 230))
    {
        (float left, float top, float width) = item.iconCrop is [var x, var y, var size] ? (x, y, size) : (0, 0, PictureSize);
        float scale = PictureSize / width;
        var picture = new Box("Picture", at: (-left * scale, top * scale), anchor: Anchor.TopLeft, pivot: (0, 1))
        {
            new Image(SlotPictures.GetItemIcon(item.itemID)) { TakesPointer = false },
        };
        picture.LocalScale = new Vector3(scale, scale, 1);
        Add(new Image("thumb_paper"));
        Add(new Button(choose));
        Add(new Box("Cut", at: (0, 7), size: (PictureSize, PictureSize)) { new Mask(), picture });
        Add(new Box("Frame", anchor: Anchor.Fill) { _frame });
        Add(_tick);
    }

    public bool IsChosen
    {
        set
        {
            _frame.PictureName = value ? "thumb_frame_on" : "thumb_frame";
            _tick.IsShown = value;
        }
    }
}
