namespace Gildbrook.Tools.Assets.Packing;

/// <summary>A rectangle to be placed on a page, in pixels.</summary>
internal interface IPacked
{
    int Width { get; }
    int Height { get; }
    int Page { get; set; }
    int Left { get; set; }
    int Top { get; set; }
}
