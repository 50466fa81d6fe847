namespace Emberwild.Game;

/// <summary>
/// Tabs and the page that belongs to each: one is selected, and its page shows. Works from the moment it is made.
/// Put on the root of a screen, it also selects its first tab when that opens, or the one with which others lead there.
/// </summary>
public sealed class UITab : Component, IOpensOnTab
{
    private readonly (SwitchButton Tab, Node? Page)[] tabs;

    public UITab(params (SwitchButton Tab, Node? Page)[] tabs)
    {
        this.tabs = tabs;
        var group = new ToggleGroup();
        for (int i = 0; i < tabs.Length; i++)
        {
            int index = i;
            tabs[i].Tab.Group = group;
            tabs[i].Tab.Switched += on => { if (on) Show(index); };
            if (tabs[i].Page is { } page) page.Active = false;
        }
    }

    /// <summary>The one on which the screen opens. Below 0 none is selected.</summary>
    public int InitialActiveIdx { get; init; }

    /// <summary>The screen begins by itself with <see cref="ForceSettingStart"/>.</summary>
    public bool bForceSetting { get; init; }

    /// <summary>Goes before <see cref="InitialActiveIdx"/> at the next start. 0 for none.</summary>
    public int ForceSelectIdx { get; private set; }

    /// <summary>The selected one; -1 before any was.</summary>
    public int CurrentIdx { get; private set; } = -1;

    public event Action<int>? Selected;

    public void SetForceSelect(int index) => ForceSelectIdx = index;
    void IOpensOnTab.ForceSelect(int tab) => SetForceSelect(tab);

    protected override void Start()
    {
        if (!bForceSetting) ForceSettingStart();
    }

    public void ForceSettingStart()
    {
        if (ForceSelectIdx > 0 && ForceSelectIdx < tabs.Length)
        {
            ActiveTab(ForceSelectIdx);
            ForceSelectIdx = 0;
        }
        else ActiveTab(InitialActiveIdx);
    }

    public void ActiveTab(int index)
    {
        if (index >= 0 && index < tabs.Length) tabs[index].Tab.IsOn = true;
    }

    /// <summary>Hears each time this tab is selected, by the player or by <see cref="ActiveTab"/>.</summary>
    public void AddListener(int index, Action callback) => tabs[index].Tab.Switched += on => { if (on) callback(); };

    public void DeselectAll()
    {
        CurrentIdx = -1;
        foreach (var (tab, page) in tabs)
        {
            tab.IsOn = false;
            if (page is not null) page.Active = false;
        }
    }

    private void Show(int index)
    {
        CurrentIdx = index;
        for (int i = 0; i < tabs.Length; i++)
            if (tabs[i].Page is { } page) page.Active = i == index;
        Selected?.Invoke(index);
    }
}
