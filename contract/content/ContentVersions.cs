namespace Gildbrook.Contract.Content;

/// <summary>
/// Content versions. The asset build raises each one when its content has changed. 0 keeps the value in the authored
/// options.
/// </summary>
public sealed class ContentVersions
{
    public int levels;
    public int bundles;
    public int integratedBundles;
    public int texts;
    public int integratedTexts;
    public int thumbnails;
    public int integratedThumbnails;
}
