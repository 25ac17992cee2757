using System.Diagnostics;
using Gildbrook.Tools.Assets;

if (args is ["licences", var list, var texts, var page])
{
    File.WriteAllText(page, LicenceText.Write(File.ReadLines(list), texts));
    return 0;
}

if (args.Length != 2)
{
    Console.Error.WriteLine("Usage: assets SOURCE-FOLDER OUTPUT-FOLDER, or: assets licences LIST-OF-FILES FOLDER-OF-TEXTS OUTPUT-FILE");
    return 2;
}

var watch = Stopwatch.StartNew();
try
{
    new AssetBuild(args[0], args[1]).Run();
}
catch (Exception exception) when (Faults.Find(exception) is { Count: > 0 } faults)
{
    // MSBuild shows lines in this format as build errors.
    foreach (string fault in faults)
        Console.Error.WriteLine($"assets : error AS0001: {fault}");
    return 1;
}

Console.WriteLine($"Assets built in {watch.Elapsed.TotalSeconds:0.0} s");
return 0;
