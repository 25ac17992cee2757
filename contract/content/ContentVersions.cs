namespace Gildbrook.Contract.Content;

/// <summary>Written by the asset build, which raises each when its content has changed. 0 leaves the authored option as it is.</summary>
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
