namespace Emberwild.Game;

/// <summary>The health of a boss wave across the top of the screen. A pale trail shows what it has just lost.</summary>
public sealed class TotalStatusUI : Widget
{
    private readonly Picture mainSlider = new("BarFillRed") { Box = Box.Fill(3, 3, 3, 3) };
    private readonly Picture subSlider = new("BarFillRed") { Tint = "hpTrail", Box = Box.Fill(3, 3, 3, 3) };
    private readonly Label bossName = new("hudSmall") { Align = 0.5f, Zoom = 1.06f, Box = Box.Fill(24, 0, 24) };
    private readonly Trail trail = new();
    private float maximum, totalHp;

    public TotalStatusUI()
    {
        Children.Add([new Panel("BarTrack"), subSlider, mainSlider, new Picture("IconBoss").At(-4, 12, 46), bossName]);
        Clear();
    }

    public void Clear()
    {
        bossName.Text = "";
        SetTotalMaxHp(0);
    }

    public void SetTotalMaxHp(float maxHp)
    {
        maximum = totalHp = maxHp;
        trail.Set(maxHp);
        Show();
    }

    /// <summary>Follows the health of a monster. Each is followed once, however often it comes.</summary>
    public void AddCharacter(Damageable damageable, bool isBoss)
    {
        damageable.OnHealthSet -= OnHealthSet;
        damageable.OnHealthSet += OnHealthSet;
        if (isBoss && damageable.RefCharacterBh.CharData is { } boss) bossName.Words = Words.From(() => boss.Name);
    }

    /// <summary>A boss may also heal. One that was followed may come again as a helper, whose health is its own affair.</summary>
    private void OnHealthSet(Damageable changed)
    {
        if (GameManager.Instance.RefMonsterProducer.MonsterBhList.Contains(changed.RefCharacterBh)) TotalHpChange(totalHp - changed.CurrentHp);
    }

    private void TotalHpChange(float damage)
    {
        totalHp = Math.Clamp(totalHp - damage, 0, maximum);
        trail.SetOut();
        Show();
    }

    /// <summary>Lets the trail catch up.</summary>
    public void UpdateSlider(float seconds)
    {
        if (trail.Follow(totalHp, seconds)) Show();
    }

    private void Show()
    {
        mainSlider.Filled = maximum > 0 ? totalHp / maximum : 0;
        subSlider.Filled = maximum > 0 ? trail.Value / maximum : 0;
    }
}
