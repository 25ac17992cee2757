using Gildbrook.Contract.Shop;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Lobby.Shop;

/// <summary>An item of a package, with its number or duration.</summary>
internal sealed class PackageItemPiece : Box
{
    public const float Width = 118;
    public const float Height = 92;

    private const int SecondsPerHour = 3600;

    public PackageItemPiece(ItemAmount item)
        : base("Piece", size: (Width, Height))
    {
        string time = item.Count < SecondsPerHour ? $"{item.Count / 60}m" : $"{item.Count / SecondsPerHour}h";
        string count = item.IsUnlimitedLife ? time : $"x{item.Count}";
        Add(new Box("Icon", at: (0, 8), size: (74, 74)) { new Image(ItemPictures.Of(item.Id)) { KeepsShape = true } });
        Add(new Box("Count", at: (22, -28), size: (90, 36)) { new Label(count, 30, outline: Theme.OnWood) });
    }
}
