using Gildbrook.Contract.Events;
using Gildbrook.Game.Framework.Timing;

namespace Gildbrook.Game.Data;

/// <summary>
/// An event of some days in which consecutive wins earn start boosters: one more with each win, until a level is lost.
/// </summary>
public static class PartyTime
{
    private const string Timer = "PartyTimeRemainTime";

    public static int SecondsLeft => (int)TimeManager.getRemainTime(Timer);

    extension(NetPartyTimeDataOnLogin party)
    {
        public bool IsAvailable => party.oneClearReainTime > 0 && SecondsLeft > 0;

        public void Init()
        {
            if (party.oneClearReainTime > 0)
                TimeManager.Add(Timer, party.oneClearReainTime, interval: 1);
            string meaning = party.code switch
            {
                NetPartyTimeDataOnLogin.Success => "Success",
                NetPartyTimeDataOnLogin.LevelFail => "Level Fail",
                102 => "Already Cleared Level",
                NetPartyTimeDataOnLogin.NotRunning => "It's not the party time",
                _ => "",
            };
            App.Current.Log.Info($"PartyTime Result : {meaning}");
        }

        public void InCreaseStep() => party.oneClearStep = Math.Min(party.oneClearStep + 1, NetPartyTimeDataOnLogin.MaxSteps);

        /// <summary>Ends the streak. Its length is kept, so that it can be shown once.</summary>
        public void ClearStep() => (party.LastStepJustBeforeLoss, party.oneClearStep) = (party.oneClearStep, 0);

        public void ClearTime()
        {
            party.oneClearReainTime = 0;
            TimeManager.Remove(Timer);
        }
    }
}
