namespace Gildbrook.Engine;

public sealed record DeviceFacts
{
    public string ProductName { get; init; } = "Gildbrook Renovation";
    public string Version { get; init; } = "1.0.0";
    public string Name { get; init; } = "";
    public string OperatingSystem { get; init; } = "";
    public string Processor { get; init; } = "";
    public int ProcessorCount { get; init; } = 1;
    public int MemoryMegabytes { get; init; }
    public string GraphicsName { get; init; } = "";
    public string GraphicsVendor { get; init; } = "";
    public int GraphicsMemoryMegabytes { get; init; }
    public int MaxTextureSize { get; init; }
    public int ScreenWidth { get; init; } = 1280;
    public int ScreenHeight { get; init; } = 720;
    public float ScreenDotsPerInch { get; init; } = 96;
    public bool IsFullScreen { get; init; }
}
