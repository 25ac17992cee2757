using System.Text;
using Gildbrook.Engine;
using Gildbrook.Engine.Scenes;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Errors;

namespace Gildbrook.Game.Tests.Framework.Errors;

public sealed class CrashManagerTests
{
    private const string Name = "Log/error.txt";

    [Fact]
    public void Errors_alone_are_written_with_time_stack_and_device()
    {
        var files = new MemoryFiles();
        using var app = new App(new AppOptions { CacheFiles = files, NewInstallationId = static () => "secret-number" });
        SceneObject.Spawn("Errors").Add(new CrashManager());
        app.Log.Info("plain");
        app.Log.Warning("warning");
        Assert.False(files.Exists(Name));

        app.Log.Error("first error");
        new TLog("tag", false).LogError("{0} error", "second");
        app.Log.Exception(new InvalidOperationException("third error"));
        string text = files.ReadText(Name)!;
        Assert.StartsWith("20270104 09:00:00.000 first error\n   at ", text);
        Assert.Contains(nameof(Errors_alone_are_written_with_time_stack_and_device), text);
        Assert.Contains("vmem: 0 Fill:  Max Texture: 0\n\n Scene , Gildbrook Renovation Version 1.0.0\n\n", text);
        Assert.Equal(3, text.Split("20270104 ").Length - 1);
        Assert.Equal("secret-number", DefineValues.DeviceUniqueID);
        Assert.DoesNotContain("secret-number", text);
    }

    [Fact]
    public void A_full_file_rolls_over_to_the_next_number_and_the_last_two_stay()
    {
        var files = new MemoryFiles();
        files.WriteText($"{Name}.max0", "earlier run");
        files.Write(Name, new byte[LogFile.MaxFileSize]);
        using var app = new App(new AppOptions { CacheFiles = files });
        Filelogger.ErrorLog("fits");
        Assert.False(files.Exists($"{Name}.max1"));
        Filelogger.ErrorLog("starts anew");
        Assert.Equal("20270104 09:00:00.000 starts anew\n", files.ReadText(Name));
        Assert.Equal("earlier run", files.ReadText($"{Name}.max0"));
        Assert.EndsWith("fits\n", Encoding.UTF8.GetString(files.Read($"{Name}.max1")!.AsSpan(^10..)));

        files.Write(Name, new byte[LogFile.MaxFileSize + 1]);
        Filelogger.ErrorLog("starts anew again");
        Assert.Equal([Name, $"{Name}.max1", $"{Name}.max2"], files.List("Log"));
    }

    [Fact]
    public void A_failing_disk_costs_the_entry_only()
    {
        string folder = Directory.CreateTempSubdirectory("gildbrook").FullName;
        File.WriteAllText(Path.Combine(folder, "Log"), "a file where the folder should be");
        using var app = new App(new AppOptions { CacheFiles = new DiskFiles(folder) });
        SceneObject.Spawn("Errors").Add(new CrashManager());
        app.Log.Error("lost");
        Assert.Equal(1, app.Log.ErrorCount);
        Directory.Delete(folder, recursive: true);
    }
}
