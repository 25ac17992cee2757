using System.Numerics;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Tweens;

/// <summary>Tweens start at once and run on game time: <c>crate.TweenScale(1.2f, 0.1f).Ease(Ease.OutBack)</c>.</summary>
public static class TweenExtensions
{
    extension(SceneObject item)
    {
        public Tween TweenLocalPosition(Vector3 to, float seconds) => item.StartTween(
            item, PlaceOf, static (item, place) => ((SceneObject)item).LocalPosition = place, to, seconds);

        public Tween TweenLocalX(float to, float seconds) => item.StartTween(
            item, PlaceOf, static (item, place) => ((SceneObject)item).LocalPosition = PlaceOf(item) with { X = place.X }, new Vector3(to), seconds);

        public Tween TweenLocalY(float to, float seconds) => item.StartTween(
            item, PlaceOf, static (item, place) => ((SceneObject)item).LocalPosition = PlaceOf(item) with { Y = place.Y }, new Vector3(to), seconds);

        public Tween TweenScale(float to, float seconds) => item.TweenScale(new Vector2(to), seconds);

        public Tween TweenScale(Vector2 to, float seconds) => item.StartTween(
            item, ScaleOf, static (item, scale) => ((SceneObject)item).LocalScale = scale with { Z = ScaleOf(item).Z }, new Vector3(to, 0), seconds);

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
        public Tween TweenValue(Func<float> get, Action<float> set, float to, float seconds) =>
            item.StartTween(item, _ => new Vector3(get()), (_, value) => set(value.X), new Vector3(to), seconds);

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
        public Tween TweenNothing(float seconds) => item.StartTween(item, static _ => default, static (_, _) => { }, default, seconds);

        /// <summary>Stops all tweens of this object without finishing them.</summary>
        public void StopTweens() => item.App.Tweens.Stop(item);

        /// <param name="get">Gets the owner, as the other does: static functions make no closures.</param>
        internal Tween StartTween(object owner, Func<object, Vector3> get, Action<object, Vector3> set, Vector3 to, float seconds) =>
            item.App.Tweens.Start(item, new TweenedValue(owner, get, set, to), seconds);

        /// <summary>For what moves in a way of its own, told the share of the time that has passed.</summary>
        private Tween StartTween(float seconds, Action begin, Action<float> apply) => item.StartTween(
            item,
            _ =>
            {
                begin();
                return Vector3.Zero;
            },
            (_, share) => apply(share.X),
            Vector3.One,
            seconds);
    }

    extension(Drawable drawable)
    {
        public Tween TweenAlpha(float to, float seconds) => drawable.Object.StartTween(
            drawable,
            static drawable => new Vector3(((Drawable)drawable).Tint.Alpha),
            static (drawable, alpha) => ((Drawable)drawable).Tint = ((Drawable)drawable).Tint with { Alpha = alpha.X },
            new Vector3(to),
            seconds);
    }

    extension(Fade fade)
    {
        public Tween TweenAlpha(float to, float seconds) => fade.Object.StartTween(
            fade, static fade => new Vector3(((Fade)fade).Alpha), static (fade, alpha) => ((Fade)fade).Alpha = alpha.X, new Vector3(to), seconds);
    }

    private static Vector3 PlaceOf(object item) => ((SceneObject)item).LocalPosition;

    private static Vector3 ScaleOf(object item) => ((SceneObject)item).LocalScale;
}
