namespace Gildbrook.Game.Previews;

/// <summary>Praise for longer and longer combos, then the word for a shuffle.</summary>
internal sealed class ToastShow : Component
{
    private static readonly int[] _combos = [3, 5, 8, 12];

    protected override void OnStarted() => StartRoutine(PlayAll());

    private static IEnumerator<Wait> PlayAll()
    {
        while (true)
        {
            foreach (int combo in _combos)
            {
                GameSceneEffectManager.Instance.AddComboToastEffect(combo, isawaited: false);
                yield return Wait.Seconds(1.5f);
            }

            GameSceneEffectManager.Instance.AddShuffleEffect();
            yield return Wait.Seconds(2);
        }
    }
}
