namespace Gildbrook.Engine.Fonts;

public interface IFontSource
{
    Font Get(FontWeight weight);
}
