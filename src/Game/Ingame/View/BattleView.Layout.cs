namespace Emberwild.Game;

public sealed partial class BattleView
{
    /// <summary>Lands reach so far beyond the sides of the window that a shaking camera never shows their end.</summary>
    private const float Beyond = 24;

    private EffectLayer effects = null!;
    private FieldOverlay bars = null!, numbers = null!;
    private CameraShaker shake = null!;

    /// <summary>To be made when the tables are there and before the battle begins.</summary>
    public static readonly Template Template = new(nameof(BattleView), static () =>
    {
        var view = new BattleView();
        Field camera = new() { Components = { new CameraController() } };
        Widget land = new("Land") { Box = Box.Fill(-Beyond, 0, -Beyond), Components = { new LandCamera(camera) } };
        EffectView air = new("") { Active = false };
        Canvas sky = new(nameof(EPoolParent.CurrencyPool), DrawOrder.TopBar);
        camera.Children.Add([view.effects = new EffectLayer(), view.bars = new FieldOverlay("Bars"), view.numbers = new FieldOverlay("Numbers")]);
        view.setUp = () =>
        {
            MainCameraHolder.CacheMainCamera(camera);
            BackgroundProducer.Instance.ShowIn(land, air, sky);
            RollingCurrencyController.Instance.ShowIn(sky);
        };
        return new Node
        {
            Components = { view },
            Children =
            {
                new Canvas("Battle", DrawOrder.World)
                {
                    Children =
                    {
                        new Widget("Camera")
                        {
                            Touchable = true,
                            Components = { (view.shake = new CameraShaker()), new FieldTouch(camera) },
                            Children =
                            {
                                land,
                                new Widget { Box = Box.Centre(1, 1), Children = { air } },
                                new Widget("Battle camera") { Components = { new BattleCamera() }, Children = { camera } },
                            },
                        },
                    },
                },
                sky,
                new Canvas("Touches", DrawOrder.Busy) { Components = { new TouchVFXController() } },
            },
        };
    });
}
