using System.Globalization;
using System.Text;
using Gildbrook.Contract.Assets;
using Gildbrook.Contract.Json;

namespace Gildbrook.Game.Previews;

/// <summary>
/// Galleries of all the game's pictures, sorted by folder and name, and of all its sounds, which play when clicked.
/// </summary>
internal static class AssetGalleries
{
    public static Box MakePictures()
    {
        PictureRecord[] pictures = [.. ReadIndex().Pictures.OrderBy(static picture => (picture.Group, picture.Name))];
        return new CellWall<PictureCell>(
            pictures.Length,
            7,
            265,
            250,
            static () => new PictureCell(),
            (cell, number) => cell.Show(pictures[number]));
    }

    public static Box MakeSounds()
    {
        SoundRecord[] sounds = [.. ReadIndex().Sounds.OrderBy(static sound => (sound.Category, sound.Name))];
        return new CellWall<SoundCell>(
            sounds.Length,
            4,
            460,
            100,
            static () => new SoundCell(),
            (cell, number) => cell.Show(sounds[number]));
    }

    private static AssetIndex ReadIndex()
    {
        byte[]? file = App.Current.Options.PackageFiles.Read(AssetIndex.FileName);
        return RecordJson.Read<AssetIndex>(Encoding.UTF8.GetString(file ?? [])) ?? new AssetIndex();
    }

    private sealed class PictureCell : Box
    {
        private const float Largest = 190;

        private readonly Image _image = new() { KeepsShape = true, TakesPointer = false };
        private readonly Label _name = new("", 18, Theme.Ink) { SmallestSize = 11 };
        private readonly Box _place;

        public PictureCell()
            : base("Picture", size: (260, 245))
        {
            Add(_place = new Box("Place", at: (0, 20), size: (Largest, Largest)) { _image });
            Add(new Box("Name", at: (0, 14), size: (0, 28), Anchor.FillBottom) { _name });
        }

        public void Show(PictureRecord picture)
        {
            _image.PictureName = picture.Name;
            _name.Text = picture.Name;
            _place.Size = Vector2.Min(new Vector2(picture.Width, picture.Height), new Vector2(Largest));
        }
    }

    private sealed class SoundCell : Box
    {
        private readonly Label _name = new("", Theme.SmallestSize, Theme.Ink) { SmallestSize = 14 };
        private string _sound = "";

        public SoundCell()
            : base("Sound", size: (450, 92))
        {
            Add(new Image("panel_row"));
            Add(new Button(Play));
            Add(new Box("Name", size: (-40, -20), anchor: Anchor.Fill) { _name });
        }

        public void Show(SoundRecord sound)
        {
            _sound = sound.Name;
            _name.Text = string.Create(CultureInfo.InvariantCulture, $"{sound.Name}  {sound.Seconds:0.0} s");
        }

        private void Play() => App.Current.Sound.Play(_sound);
    }
}
