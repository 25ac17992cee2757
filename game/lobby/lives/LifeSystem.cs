using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Lobby.Lives;

/// <summary>The player's lives for every screen. What changes here is saved at once.</summary>
public sealed class LifeSystem : Singleton<LifeSystem>
{
    public int CurrentLifeCount => DataManager.LifeData.life_count;

    /// <summary>Seconds, 0 or less when there is none.</summary>
    public int UnlimitedLifeTimeLeft => int.CreateSaturating(DataManager.LifeData.GetUnlimitedTimeLeft());

    /// <summary>Seconds until the next life.</summary>
    public int LifeRemainSec => Math.Max(DataManager.LifeData.GetSecondsSInceLastSaved(), 0);

    public bool IsFull => CurrentLifeCount >= DefineValues.MAX_LIFE;

    /// <summary>A level that was started and not won has cost one that has not come back yet.</summary>
    public bool IsOneMissing => !IsFull && UnlimitedLifeTimeLeft <= 0;

    public bool IsAbleToStartGame() => UnlimitedLifeTimeLeft > 0 || CurrentLifeCount > 0;

    public void UpdateLifeInfo() => DataManager.LifeData.UpdateLifeInfo();

    /// <summary>False when there is none to use.</summary>
    public bool UseLife()
    {
        bool isUsed = DataManager.LifeData.UseLife();
        DataManager.Instance.SaveProgress();
        return isUsed;
    }

    /// <summary>Up to the full number; false when it is full already.</summary>
    public bool AddLife(int count)
    {
        if (IsFull)
            return false;

        for (int i = 0; i < count && !IsFull; i++)
            DataManager.LifeData.AddLife();
        DataManager.Instance.SaveProgress();
        App.Sound.Play(SoundNames.SFX_GET_LIFE);
        return true;
    }

    /// <summary>With it all lives come back.</summary>
    public void AddUnlimitedLife(int seconds)
    {
        DataManager.LifeData.AddUnlimitedLife(seconds);
        if (!AddLife(DefineValues.MAX_LIFE))
            DataManager.Instance.SaveProgress();
    }

    protected override void OnStarted() => StartRoutine(Watch());

    private IEnumerator<Wait> Watch()
    {
        while (true)
        {
            if (DataManager.LifeData.IsOutdated)
                UpdateLifeInfo();
            yield return Wait.Seconds(1);
        }
    }
}
