using System.Text.Json;
using Gildbrook.Contract.Json;

namespace Gildbrook.Tools.Assets;

internal static class JsonFile
{
    /// <exception cref="InvalidDataException">The file can't be read as this type.</exception>
    public static T Read<T>(string file) where T : class
    {
        Check(file);
        try
        {
            return RecordJson.Read<T>(File.ReadAllText(file)) ?? throw new InvalidDataException($"{file} is empty.");
        }
        catch (JsonException exception)
        {
            throw new InvalidDataException($"{file} can't be read: {exception.Message}", exception);
        }
    }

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
