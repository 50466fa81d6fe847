namespace Emberwild.Game;

public sealed partial class BattleView
{
    /// <summary>Lands reach so far beyond the sides of the window that a shaking camera never shows their end.</summary>
    private const float Beyond = 24;

    /// <summary>To be made when the tables are there and before the battle begins.</summary>
    public static readonly Template Template = new(nameof(BattleView), static () => new BattleView().Build());

    private readonly Field camera = new();
    private readonly Widget land = new("Land") { Box = Box.Fill(-Beyond, 0, -Beyond) };
    private readonly EffectView air = new("") { Active = false };
    private readonly Canvas sky = new(nameof(EPoolParent.CurrencyPool), DrawOrder.Overlay);
    private readonly EffectLayer effects = new();
    private readonly FieldOverlay bars = new("Bars"), numbers = new("Numbers");
    private readonly CameraShaker shake = new();

    private Node Build()
    {
        camera.Children.Add([effects, bars, numbers]);
        land.Add(new LandCamera(camera));
        return new Node
        {
            Components = { this },
            Children =
            {
                new Canvas("Battle", DrawOrder.World)
                {
                    Children =
                    {
                        new Widget("Camera")
                        {
                            Touchable = true,
                            Components = { shake, new FieldTouch(camera), new CameraController(camera) },
                            Children =
                            {
                                land,
                                new Widget { Box = Box.Centre(1, 1), Children = { air } },
                                new Widget("Battle camera") { Components = { new BattleCamera() }, Children = { camera } },
                                new DragonSpot(camera),
                            },
                        },
                    },
                },
                sky,
                new Canvas("Touches", DrawOrder.Busy) { Components = { new TouchVFXController() } },
            },
        };
    }
}
