using System.Numerics;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Tweens;

/// <summary>Tweens start at once and run on game time: <c>crate.TweenScale(1.2f, 0.1f).Ease(Ease.OutBack)</c>.</summary>
public static class TweenExtensions
{
    extension(SceneObject item)
    {
        public Tween TweenLocalPosition(Vector3 to, float seconds) =>
            item.App.Tweens.Start(new VectorTween(item, seconds, static item => item.LocalPosition, static (item, place) => item.LocalPosition = place, to));

        public Tween TweenLocalX(float to, float seconds) =>
            item.TweenValue(() => item.LocalPosition.X, x => item.LocalPosition = item.LocalPosition with { X = x }, to, seconds);

        public Tween TweenLocalY(float to, float seconds) =>
            item.TweenValue(() => item.LocalPosition.Y, y => item.LocalPosition = item.LocalPosition with { Y = y }, to, seconds);

        public Tween TweenScale(float to, float seconds) => item.TweenScale(new Vector2(to), seconds);

        public Tween TweenScale(Vector2 to, float seconds) => item.App.Tweens.Start(new VectorTween(
            item, seconds, static item => item.LocalScale, static (item, scale) => item.LocalScale = scale with { Z = item.LocalScale.Z }, new Vector3(to, 0)));

        /// <summary>Turns the short way round, in degrees.</summary>
        public Tween TweenRotation(float to, float seconds)
        {
            float from = 0;
            float way = 0;
            return item.StartTween(
                seconds,
                () => (from, way) = (item.LocalRotation, MathF.IEEERemainder(to - item.LocalRotation, 360)),
                t => item.LocalRotation = from + (way * t));
        }

        /// <summary>Any number of something that lives as long as this object.</summary>
        public Tween TweenValue(Func<float> get, Action<float> set, float to, float seconds)
        {
            float from = 0;
            return item.StartTween(seconds, () => from = get(), t => set(from + ((to - from) * t)));
        }

        /// <summary>Bumps the scale by a strength and swings back; elasticity 0 never goes below the start scale.</summary>
        public Tween TweenPunchScale(float strength, float seconds, int swings = 10, float elasticity = 1)
        {
            Vector3 from = default;
            return item.StartTween(
                seconds,
                () => from = item.LocalScale,
                t =>
                {
                    float wave = MathF.Sin(t * swings * MathF.PI) * (1 - t);
                    float push = strength * (wave < 0 ? wave * elasticity : wave);
                    item.LocalScale = t >= 1 ? from : new Vector3(from.X + push, from.Y + push, from.Z);
                }).Ease(Ease.Linear);
        }

        /// <summary>A single bump from full size. It takes the place of whatever moved the object.</summary>
        public Tween Bump(float strength, float seconds)
        {
            item.StopTweens();
            item.LocalScale = Vector3.One;
            return item.TweenPunchScale(strength, seconds, swings: 1);
        }

        /// <summary>Comes out of nothing, swings a little beyond its size and settles.</summary>
        public Tween Pop(float seconds, float scale = 1)
        {
            item.LocalScale = new Vector3(0, 0, 1);
            return item.TweenScale(scale, seconds).Ease(Ease.OutBack);
        }

        /// <summary>Shakes about the place where it started and returns there.</summary>
        public Tween TweenShake(float strength, float seconds, int vibrato = 10, float randomness = 90, bool fadesOut = true)
        {
            Vector3 from = default;
            float angle = 0;
            int lastSwing = -1;
            return item.StartTween(
                seconds,
                () =>
                {
                    from = item.LocalPosition;
                    angle = item.App.LooksRandom.NextFloat(0, 360);
                },
                t =>
                {
                    float swings = Math.Max(vibrato * seconds, 1);
                    int swing = (int)(t * swings);
                    if (swing != lastSwing)
                    {
                        lastSwing = swing;
                        angle += 180 + item.App.LooksRandom.NextFloat(-randomness, randomness);
                    }

                    float share = MathF.Sin(((t * swings) - swing) * MathF.PI);
                    float push = t >= 1 ? 0 : strength * share * (fadesOut ? 1 - t : 1);
                    (float sine, float cosine) = MathF.SinCos(angle * (MathF.PI / 180));
                    item.LocalPosition = from + (new Vector3(cosine, sine, 0) * push);
                }).Ease(Ease.Linear);
        }

        /// <summary>Along a smooth curve through the points, in local places; tells the number of each point it reaches, from 0.</summary>
        public Tween TweenPath(IReadOnlyList<Vector3> points, float seconds, Action<int>? onPoint = null)
        {
            Vector3[] stops = new Vector3[points.Count + 1];
            int reached = 0;
            return item.StartTween(
                seconds,
                () =>
                {
                    stops[0] = item.LocalPosition;
                    for (int i = 0; i < points.Count; i++)
                        stops[i + 1] = points[i];
                },
                t =>
                {
                    item.LocalPosition = SmoothPath.At(stops, t);
                    for (; reached < points.Count && t * points.Count >= reached + 1; reached++)
                        onPoint?.Invoke(reached);
                });
        }

        /// <summary>Does nothing for a while; useful for its end.</summary>
        public Tween TweenNothing(float seconds) => item.StartTween(seconds, static () => { }, static _ => { });

        /// <summary>Stops all tweens of this object without finishing them.</summary>
        public void StopTweens() => item.App.Tweens.Stop(item);

        internal Tween StartTween(float seconds, Action begin, Action<float> apply) =>
            item.App.Tweens.Start(new FreeTween(item.App, item, seconds, begin, apply));
    }

    extension(Drawable drawable)
    {
        public Tween TweenAlpha(float to, float seconds) => drawable.Object.TweenValue(
            () => drawable.Tint.Alpha, alpha => drawable.Tint = drawable.Tint with { Alpha = alpha }, to, seconds);
    }

    extension(Fade fade)
    {
        public Tween TweenAlpha(float to, float seconds) =>
            fade.Object.TweenValue(() => fade.Alpha, alpha => fade.Alpha = alpha, to, seconds);
    }
}
