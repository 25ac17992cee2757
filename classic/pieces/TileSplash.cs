namespace Gildbrook.Classic.Pieces;

/// <summary>Paint in a cell.</summary>
public sealed class TileSplash : Tile
{
    public override void OnAttchedTile(TileSlot slot)
    {
        App.Sound.Play(SoundNames.SFX_SPASH_TILE);
        Icon.IsVisible = false;
        EffectFactory.Instance.Show("FX_Splashmode", slot.Object, onEnd: InThisLife(() => Icon.IsVisible = true));
    }
}
