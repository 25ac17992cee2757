using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Services.Intro;

/// <summary>The living room, first neglected and then renovated piece by piece.</summary>
internal sealed class IntroRoom : Box
{
    private const float DropHeight = 60;
    private const float FriendX = 650;

    private readonly Image _rosalind = new("character_rosalind_thinking");
    private readonly Image _barnaby = new("character_barnaby_sad");
    private readonly Box _rosalindBox;
    private readonly Box _barnabyBox;
    private readonly Dictionary<Piece, Image> _images = [];

    public IntroRoom()
        : base("Room", anchor: Anchor.Fill)
    {
        Add(new Box("Walls", size: (1920, 1440)) { new Image("10011_room") });
        foreach (Piece piece in Pieces.OrderBy(static piece => piece.Layer))
        {
            var image = new Image(piece.Old);
            _images[piece] = image;
            Add(new Box(piece.New, at: (piece.X, piece.Y)) { image });
        }

        _rosalindBox = new Box("Rosalind", at: (-1400, -190)) { _rosalind };
        _barnabyBox = new Box("Barnaby", at: (1400, -190)) { _barnaby };
        Add(_rosalindBox);
        Add(_barnabyBox);
    }

    /// <summary>The pieces in the order in which they are renovated.</summary>
    public static IReadOnlyList<Piece> Pieces { get; } =
    [
        new(0, "", "10011011_img", 0, -308),
        new(10, "", "10011031_img", 0, 219),
        new(20, "10011040_img", "10011041_img", -480, 130),
        new(22, "10011050_img", "10011051_img", 70, 75),
        new(15, "", "10011081_img", 0, -395),
        new(30, "10011060_img", "10011061_img", -480, -70),
        new(24, "10011070_img", "10011071_img", 480, 110),
        new(35, "10011100_img", "10011101_img", 800, 0),
        new(40, "10011090_img", "10011091_img", -160, -288),
    ];

    public void EnterFriends()
    {
        App.Sound.Play(SoundNames.SFX_HOSTS_ENTER);
        _rosalindBox.TweenLocalX(-FriendX, 0.6f).Delay(0.4f).Ease(Ease.OutExpo);
        _barnabyBox.TweenLocalX(FriendX, 0.6f).Delay(0.9f).Ease(Ease.OutExpo);
    }

    public void CheerFriends()
    {
        _rosalind.PictureName = "character_rosalind_happy";
        _barnaby.PictureName = "character_barnaby_proud";
        _rosalindBox.TweenPunchScale(0.04f, 0.4f, swings: 3);
        _barnabyBox.TweenPunchScale(0.04f, 0.4f, swings: 3);
    }

    /// <summary>Lets the new piece fall into the place of the old one.</summary>
    public void Renew(Piece piece)
    {
        Image image = _images[piece];
        image.PictureName = piece.New;
        App.Sound.Play(SoundNames.SFX_Slot_Drop);
        SceneObject box = image.Object;
        box.LocalPosition += new Vector3(0, DropHeight, 0);
        box.TweenLocalY(box.LocalPosition.Y - DropHeight, 0.25f).Ease(Ease.InQuad);
    }

    /// <summary>A piece of furniture with its position, relative to the middle of the room. Higher layers are nearer.</summary>
    internal sealed record Piece(int Layer, string Old, string New, float X, float Y);
}
