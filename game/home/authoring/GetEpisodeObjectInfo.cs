using System.Globalization;

namespace Gildbrook.Game.Home.Authoring;

/// <summary>Lists where the pictures of a room stand, for whoever lays it out.</summary>
public sealed class GetEpisodeObjectInfo : Component
{
    /// <summary>A line for each picture, by name, which the log gets too. Two of one name are a mistake in the room, and end the list.</summary>
    public IList<string> ShowInfo()
    {
        var lines = new SortedList<string, string>(StringComparer.Ordinal);
        for (int i = 0; i < Object.Children.Count; i++)
        {
            SceneObject child = Object.Children[i];
            if (child.Get<Image>() is not { } image)
                continue;

            string line = string.Create(CultureInfo.InvariantCulture, $"{image.PictureName} {i} {child.LocalPosition}");
            if (!lines.TryAdd(image.PictureName, line))
            {
                App.Log.Error($"{image.PictureName} stands in the room twice.");
                return [];
            }
        }

        foreach (string line in lines.Values)
            App.Log.Info(line);
        return lines.Values;
    }
}
