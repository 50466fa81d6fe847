namespace Emberwild.Game;

/// <summary>The view onto the battle. Hidden, it isn't drawn, while the battle in it goes on.</summary>
public static class MainCameraHolder
{
    public static Field? MainCamera => World.Current.Find<Field>() is { } camera && camera.Exists() ? camera : null;

    /// <summary>No screen covers it.</summary>
    public static bool IsSeen => MainCamera is { Opacity: > 0 };

    public static void CacheMainCamera(Field camera) => World.Current.Provide(camera);

    public static void SetCameraEnabled(bool enabled)
    {
        if (MainCamera is { } camera) camera.Opacity = enabled ? 1 : 0;
    }
}
