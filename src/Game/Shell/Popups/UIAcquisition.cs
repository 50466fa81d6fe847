/*
 * Flies rewards one after another from the mailbox, or from where the pointer was pressed, into
 * their slots. SetRewardInfo fills goods and lays them out; Reveal then starts a flight for each
 * of the first ten and at the end lands whatever is left. Land is the one way into a slot, and
 * landed, which it raises, tells Back whether to close or to hurry.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>What the player just got flies from where she got it into its places. It is hers already.</summary>
public sealed partial class UIAcquisition : UIReveal
{
    /// <summary>
    /// Seen divided by Columns gives the rows in view, so it should stay a multiple of Columns.
    /// </summary>
    private const int Few = 4, Seen = 10, Stars = 4;
    private const float Apart = 0.08f, Flight = 0.45f, Tilt = 14, Larger = 1.25f;

    private UIRewardItem[] goods = [];
    /// <summary>
    /// Also the index of the next reward to land, since flights start in order and take equally
    /// long.
    /// </summary>
    private int landed;

    /// <summary>An id of 0 is no reward.</summary>
    /// <param name="letters">so many were opened for it</param>
    public void SetRewardInfo(IEnumerable<ItemAmount> rewards, int letters = 0)
    {
        goods = [.. rewards.Where(static reward => reward.Id != 0).Select(static reward => new UIRewardItem(ItemsData.Instance.Received(reward)))];
        Arrange(letters);
    }

    protected override Steps Reveal()
    {
        AudioController.Instance.PlayNews(ESound.present);
        // The flights need the places' screen positions, so the layout can't wait.
        frame.EnsureLayout();
        var from = post.Active ? mailbox.ToScreen(mailbox.Size / 2) : World.Input.Pointer.PressedAt;
        foreach (var good in goods.Take(Seen))
        {
            Fly(good, from);
            yield return Moment(Apart);
        }
        yield return Moment(Flight);
        while (landed < goods.Length) Land(goods[landed]);
    }

    private void Fly(UIRewardItem good, Vector2 from)
    {
        var place = PlaceOf(good);
        Vector2 corner = air.FromScreen(place.ToScreen(default)), size = place.Size;
        good.Box = Box.At(corner.X, corner.Y, size.X, size.Y);
        air.Children.Add(good);
        // Position is an offset from the Box at the goal: from 300 to a place at 100 of size 90 it
        // begins at 300 - 100 - 45 = 155 and moves to 0.
        good.Position = air.FromScreen(from) - corner - size / 2;
        (good.Scale, good.Rotation) = (new(Larger), Tilt);
        good.MoveTo(default, Flight).Ease(Ease.OutCubic);
        good.TurnBy(-Tilt, Flight);
        good.ScaleTo(1, Flight).Ease(Ease.InCubic).Then(() => Land(good));
    }

    private Widget PlaceOf(UIRewardItem good) => (Widget)places.Children[Array.IndexOf(goods, good)];

    /// <summary>In turn, so that each finds its place free.</summary>
    private void Land(UIRewardItem good)
    {
        // The end of a flight and the last loop of Reveal may both come here for one reward, which
        // must not count twice.
        if (good.Parent == PlaceOf(good)) return;
        landed++;
        good.StopMotions();
        (good.Position, good.Scale, good.Rotation, good.Box) = (default, Vector2.One, 0, Box.Fill());
        if (good.Parent is null) PlaceOf(good).Children.Add(good);
        else good.PutInto(PlaceOf(good));
        // From the eleventh on there is no bounce, sound or star.
        if (landed > Seen) return;
        good.Punch(0.12f, 0.3f);
        AudioController.Instance.PlaySound(ESound.coin);
        Sparkle(good);
    }

    private void Sparkle(UIRewardItem good)
    {
        var middle = air.FromScreen(good.ToScreen(good.Size / 2));
        for (int i = 0; i < Stars; i++)
        {
            // Steps of 1.6 are about a quarter turn, so the four stars spread all round.
            float angle = i * 1.6f + 0.6f;
            var way = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * good.Width * 0.66f;
            var star = new Picture("IconStar") { Rotation = i * 21 }.At(middle.X, middle.Y, 15 + i % 2 * 7);
            air.Children.Add(star);
            star.MoveTo(way, 0.35f).Ease(Ease.OutCubic);
            star.FadeTo(0, 0.4f).Delay(0.25f).Then(star.Destroy);
        }
    }

    /// <summary>Whoever is in a hurry sees everything first, and leaves then.</summary>
    public override void Back()
    {
        if (landed == goods.Length) Close();
        else Hurry();
    }
}
