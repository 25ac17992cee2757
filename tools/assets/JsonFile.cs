using System.Text.Json;

namespace Gildbrook.Tools.Assets;

internal static class JsonFile
{
    public static void Check(string file)
    {
        try
        {
            using var document = JsonDocument.Parse(File.ReadAllBytes(file));
        }
        catch (JsonException exception)
        {
            throw new InvalidDataException($"{file} can't be read: {exception.Message}", exception);
        }
    }
}
