namespace Emberwild.Game;

/// <summary>What screens and the battle do with figures. Nobody there is nobody to direct.</summary>
public static class SkeletonAnimUtil
{
    /// <summary>Begins at once and from its start, whatever the figure did before.</summary>
    public static void PlayFromSetupPose(Figure? figure, string name, bool loop, int track) => figure?.Play(track, name, loop);
    public static void PlayFromSetupPose(FigureView? view, string name, bool loop, int track) => PlayFromSetupPose(view?.Living, name, loop, track);

    /// <summary>Shows as soon as its colours are loaded.</summary>
    public static void SetSkin(Figure? figure, string skin) => _ = figure?.SetSkin(skin);
    public static void SetSkin(FigureView? view, string skin) { if (view is not null) view.Skin = skin; }

    /// <summary>By exactly this name.</summary>
    public static bool HasAnimation(Figure? figure, string name) => figure?.HasAnimation(name) ?? false;
}
