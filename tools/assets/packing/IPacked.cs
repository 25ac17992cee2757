namespace Gildbrook.Tools.Assets.Packing;

/// <summary>A rectangle that looks for its place on a page, in pixels.</summary>
internal interface IPacked
{
    int Width { get; }
    int Height { get; }
    int Page { get; set; }
    int Left { get; set; }
    int Top { get; set; }
}
