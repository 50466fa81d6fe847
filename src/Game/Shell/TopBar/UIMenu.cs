namespace Emberwild.Game;

/// <summary>The doors to all features: four that never move, and the menu that slides over them.</summary>
public sealed partial class UIMenu : UIWithAction
{
    public UIAdventDungeonMenu AdventEnter { get; private set; } = null!;

    /// <summary>Once, when the player's data is there.</summary>
    public void Initialize()
    {
        view.Active = true;
        foreach (var door in AllDoors) door.Active = door == openMenu || door.Feature.Leads;
        CheckButtonLock();
        // Nearly all screens lie on it.
        PlaceStore.Of(World).Keep("Calm");
        Run(KeepFresh());
    }

    /// <summary>Asks again what is open. To be called whenever the player got further.</summary>
    public void CheckButtonLock() { foreach (var door in AllDoors) if (door != openMenu) Check(door); }

    /// <summary>It is news when a feature opens, not some time later.</summary>
    private static void Check(Locker door)
    {
        bool wasLocked = door.IsLocked;
        door.CheckLock();
        if (wasLocked && !door.IsLocked && UIContentsOpenNotiPopup.Tells(door.Contents)) TutorialManager.Instance.ReserveNoti(door.Contents);
    }

    /// <summary>Where it begins in the window while it is open.</summary>
    public float LeftEdge => menu.ToScreen(default).X;

    public void UnLockBtnAll() { foreach (var door in AllDoors) door.UnLock(); }

    private IEnumerable<Locker> AllDoors => doors.Concat(fixedRow.Children.OfType<Locker>());

    public void HandleBtnOpen()
    {
        Fit();
        ReadyToUse();
    }

    public void HandleBtnClose() => Dismiss();

    public override void OnReadyToUse() => fixedDoors.SlideToTarget(true);
    public override void OnDismiss() => fixedDoors.SlideToOrg(true);

    public void HandleLocker(Locker door) => Enter(door.Feature);

    private void Enter(Feature feature)
    {
        if (ShortcutManager.Instance.GotoContents(feature)) Dismiss();
    }

    private Steps KeepFresh()
    {
        while (true)
        {
            OpenDoors();
            RefreshRedDots();
            AdventEnter.Refresh();
            Fit();
            yield return GameUtils.GetCachedWait(1);
        }
    }

    /// <summary>Stages, levels and lessons open doors at any moment.</summary>
    private void OpenDoors()
    {
        foreach (var door in AllDoors) if (door.IsLocked && ShortcutManager.Instance.CheckCondition(door.Feature, showToast: false)) Check(door);
    }

    /// <summary>As large as the doors in it need. More than fit below each other stand further to the left.</summary>
    private void Fit()
    {
        int count = doors.Count(static door => door.Active), columns = grid.Columns = Math.Max(LeastColumns, (count + MostRows - 1) / MostRows);
        int across = AdventEnter.Active ? columns : Math.Min(count, columns), down = (count + columns - 1) / columns;
        float width = MenuSides + across * (DoorWide + DoorGap) - DoorGap;
        float height = MenuTitle + down * (DoorHigh + RowGap) + (AdventEnter.Active ? VisitorHigh : 0);
        menu.Box = Box.Pinned(1, 1, -20, -Math.Min(AboveDoors, HighestMenu - height), width, height);
    }

    private void RefreshRedDots()
    {
        bool anyWaits = false;
        foreach (var door in doors) anyWaits |= Mark(door, Waits(door));
        foreach (var door in fixedRow.Children.OfType<Locker>()) Mark(door, door == openMenu ? anyWaits : Waits(door));
    }

    private static bool Waits(Locker door) => door is { Active: true, IsLocked: false } && door.Feature.Waits();

    /// <returns>Whether the door shows a dot.</returns>
    private static bool Mark(Locker door, bool waits)
    {
        if (waits) NotiIconHelper.ShowNotiIcon(door);
        else NotiIconHelper.HideNotiIcon(door);
        return waits;
    }
}
