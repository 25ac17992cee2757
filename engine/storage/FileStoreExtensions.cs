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
        /// Keeps an unreadable file under a free name beside its own, for support, and answers that name. One that can't be moved
        /// keeps its name, until something is saved under it.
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
