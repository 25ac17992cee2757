namespace Gildbrook.Game.Previews;

/// <summary>Shows the praise for longer and longer combos, then the text for a shuffle.</summary>
internal sealed class ToastShow : Component
{
    protected override void OnStarted() => StartRoutine(PlayAll());

    private static IEnumerator<Wait> PlayAll()
    {
        while (true)
        {
            foreach (int combo in GameSceneEffectManager.PraisedCombos)
            {
                GameSceneEffectManager.Instance.AddComboToastEffect(combo, isawaited: false);
                yield return Wait.Seconds(1.5f);
            }

            GameSceneEffectManager.Instance.AddShuffleEffect();
            yield return Wait.Seconds(2);
        }
    }
}
