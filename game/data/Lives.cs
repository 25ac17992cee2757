using Gildbrook.Contract.Player;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Data;

/// <summary>Lives come back one by one, also while the game is closed, up to the full number.</summary>
public static class Lives
{
    private static long Clock => App.Current.Clock.UtcNow.ToUnixTimeSeconds();

    extension(LifeInfo life)
    {
        private long Now => PlayersTime.Tell(Clock, life.seenAt, life.seenByClock);

        /// <summary>The next life is here, or the clock was set back, and time would stand still until it has caught up.</summary>
        public bool IsOutdated => life.GetSecondsSInceLastSaved() <= 0 || Clock < life.seenByClock;

        /// <summary>Adds the lives that have come back since the last call.</summary>
        public void UpdateLifeInfo()
        {
            long now = life.Now;
            (life.seenAt, life.seenByClock) = (now, Clock);
            if (life.lastUpdatedDate < 0)
                life.lastUpdatedDate = now;
            if (life.unlimitedLifeEndDate < now)
                life.unlimitedLifeEndDate = -1;

            (long lives, long seconds) = Math.DivRem(Math.Max(now - life.lastUpdatedDate, 0), DefineValues.LIFE_GENERATION_TIME);
            long count = life.life_count + lives;
            long remaining = life.remainTime - seconds;
            if (remaining <= 0)
            {
                count++;
                remaining += DefineValues.LIFE_GENERATION_TIME;
            }

            (life.life_count, life.remainTime) = ((int)Math.Min(count, DefineValues.MAX_LIFE), (int)remaining);
            if (count >= DefineValues.MAX_LIFE)
                life.SetAsMaxLife();
            life.lastUpdatedDate = now;
        }

        public void SetAsMaxLife()
        {
            life.life_count = DefineValues.MAX_LIFE;
            life.remainTime = DefineValues.LIFE_GENERATION_TIME;
            life.lastUpdatedDate = -1;
        }

        /// <summary>False when there is none to use. Unlimited time uses none.</summary>
        public bool UseLife()
        {
            if (life.GetUnlimitedTimeLeft() > 0)
                return true;
            if (life.life_count <= 0)
                return false;

            // The first life on its way back counts from now.
            if (life.life_count >= DefineValues.MAX_LIFE)
                life.UpdateLifeInfo();
            life.life_count--;
            return true;
        }

        /// <summary>One more, up to the full number.</summary>
        public void AddLife()
        {
            life.life_count++;
            if (life.life_count >= DefineValues.MAX_LIFE)
                life.SetAsMaxLife();
        }

        public void AddUnlimitedLife(int seconds) =>
            life.unlimitedLifeEndDate = Math.Max(life.unlimitedLifeEndDate, life.Now) + seconds;

        public void UpdateUnlimitedLifeFromServer(UserInfo user) =>
            life.unlimitedLifeEndDate = life.Now + user.GetUnlimitedLifeFromServer();

        /// <summary>Seconds until the next life.</summary>
        public int GetSecondsSInceLastSaved() => int.CreateSaturating(life.remainTime - Math.Max(life.Now - life.lastUpdatedDate, 0));

        /// <summary>Seconds, below 0 when there is none.</summary>
        public long GetUnlimitedTimeLeft() => life.unlimitedLifeEndDate - life.Now;

        /// <summary>Seconds until all lives are back.</summary>
        public int GetRemainTimeToFull() => life.life_count < DefineValues.MAX_LIFE
            ? life.remainTime + ((DefineValues.MAX_LIFE - 1 - life.life_count) * DefineValues.LIFE_GENERATION_TIME)
            : 0;
    }
}
