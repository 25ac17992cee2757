using System.Text;

namespace Gildbrook.Engine.Storage;

public static class FileStoreExtensions
{
    extension(IFileStore files)
    {
        public string? ReadText(string name) => files.Read(name) is { } content ? Encoding.UTF8.GetString(content) : null;

        public void WriteText(string name, string text) => files.Write(name, Encoding.UTF8.GetBytes(text));

        public void AppendText(string name, string text) => files.Append(name, Encoding.UTF8.GetBytes(text));

        /// <summary>
        /// Renames an unreadable file, so that support can look at it, and returns the new name. A file that can't be
        /// renamed keeps its name until it is overwritten.
        /// </summary>
        public string SetAside(string name)
        {
            int number = 0;
            while (files.Exists($"{name}.broken{number}"))
                number++;
            try
            {
                files.Move(name, $"{name}.broken{number}");
                return $"{name}.broken{number}";
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                return name;
            }
        }
    }
}
