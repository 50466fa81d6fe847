/*
 * Shows the title's land with lettering and four hovering dragons on its stage, and lets single
 * dragons fly past behind a random pause. The view builds the fixed parts once; its inner
 * component starts the music and the flights when it is enabled. Travel picks a way from the
 * place's notes and waits for Cross, which moves one dragon along it by the clock and then
 * destroys it. Along turns the way's points into a curve.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>The title: the Ember among its lands, the lettering, and dragons that pass by. Screens lay their buttons over it.</summary>
public sealed class TitleView : Widget
{
    public const string Land = "Title";

    private static readonly string[] Travellers =
        ["vulkarin_03", "auroriel_03", "ondro_02", "sylvette_02", "pangpang_02", "bandi_02", "tori_02", "jinju_02"];

    private readonly Place place = new(Land);
    private readonly Widget company;

    public TitleView() : base("TitleView")
    {
        Box = Box.Fill();
        company = new Widget("Company")
        {
            Box = Box.Fill(),
            Children =
            {
                Hovering("ondro_03", 330, 486, 0.95f), Hovering("sylvette_03", 968, 462, 0.9f, flipped: true),
                Hovering("pangpang_01", 236, 590, 0.62f), Hovering("bandi_01", 1060, 600, 0.62f, flipped: true),
            },
        };
        place.Stage.Children.Add(company);
        place.Stage.Children.Add(new Glow("#FFF6D8").Around(640, 136, 420, 130));
        place.Stage.Children.Add(new Label("hudTitle", T("UI/Title_Tagline")) { Zoom = 0.82f }.At(640, 236, 0.5f, 560));
        Children.Add(place);
        Add(new Life(this));
    }

    /// <summary>Four dragons hover near the Ember. Without them there is room for other things.</summary>
    public bool HasCompany { get => company.Active; set => company.Active = value; }

    private static FigureView Hovering(string dragon, float x, float y, float zoom, bool flipped = false) =>
        new(dragon) { Animation = "fly", Zoom = zoom, Flipped = flipped, Box = Box.At(x, y) };

    private sealed class Life(TitleView view) : Component
    {
        protected override void WhenEnabled()
        {
            World.Find<Sounds>()?.PlayMusic("Title");
            Run(Travel());
        }

        /// <summary>One after the other flies along one of the ways that the place has for dragons.</summary>
        private Steps Travel()
        {
            yield return null; // the place opens after this
            var looks = World.Looks;
            var flights = view.place.Notes["flights"].Select(f => f.Select(p => new Vector2(p[0].AsFloat, p[1].AsFloat)).ToArray()).ToArray();
            // A place without flights ends the routine here, before anything is picked from an
            // empty array.
            while (flights.Length > 0)
            {
                yield return Wait.Seconds(looks.Range(1f, 5f));
                // Waiting for the whole crossing keeps a second traveller from setting out before
                // the first is gone.
                yield return Wait.For(Cross(looks.Pick(flights)));
            }
        }

        private Steps Cross(Vector2[] way)
        {
            var looks = World.Looks;
            // Flipped when the way ends further left than it starts.
            var dragon = Hovering(looks.Pick(Travellers), 0, 0, looks.Range(0.3f, 0.45f), flipped: way[^1].X < way[0].X);
            view.place.Stage.Children.Insert(0, dragon);
            // Measured straight from first to last point, so a winding way is flown faster. With
            // ends 1300 apart and a speed of 130 it takes 10 seconds.
            float seconds = Vector2.Distance(way[0], way[^1]) / looks.Range(110f, 160f);
            double start = World.Clock.Now;
            // Progress comes from the clock, not from counted frames, so a slow frame makes a
            // longer step but not a longer flight.
            for (float u = 0; u < 1; u = (float)(World.Clock.Now - start) / seconds)
            {
                dragon.Position = Along(way, u);
                yield return null;
            }
            dragon.Destroy();
        }

        /// <summary>A smooth curve through all points.</summary>
        private static Vector2 Along(Vector2[] way, float u)
        {
            float at = u * (way.Length - 1);
            // With 4 points, u = 0.5 gives at = 1.5, so i = 1 and t = 0.5: halfway from the second
            // point to the third. The limit keeps i + 1 inside the array; a way needs at least two
            // points.
            int i = Math.Min((int)at, way.Length - 2);
            // The first and last stretch lack a neighbour, so one is made by extending the stretch
            // by its own length.
            Vector2 from = way[i], to = way[i + 1], before = i > 0 ? way[i - 1] : 2 * from - to, after = i + 2 < way.Length ? way[i + 2] : 2 * to - from;
            float t = at - i;
            // A Catmull-Rom curve: t = 0 gives from and t = 1 gives to, so stretches join without
            // a jump.
            return 0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t * t + (3 * from - before - 3 * to + after) * t * t * t);
        }
    }
}
