namespace Gildbrook.Classic.Pieces;

/// <summary>Ice over a cell. Its code in a level ends with its hit points.</summary>
public sealed class TileHideCover : Tile
{
    private int _hp;

    /// <summary>Remaining hit points.</summary>
    public int hp => _hp;

    public override void SetOriginalCode(string levelCode)
    {
        _hp = levelCode[^1] - '0';
        ShowHits();
    }

    public override void OnDamage()
    {
        if (_hp <= 0 || ConnectedSlot is not { } slot)
            return;

        _hp--;
        App.Sound.Play(SoundNames.SFX_ICE);
        EffectFactory.Instance.Show("FX_IceTile", slot.Object);
        if (_hp > 0)
        {
            ShowHits();
            return;
        }

        slot.DestroyTileCover();
        slot.TileModeGoalTile?.CheckAllCoverBroken();
    }

    private void ShowHits() => Icon.PictureName = $"{code}{_hp}";
}
