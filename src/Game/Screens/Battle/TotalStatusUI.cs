namespace Emberwild.Game;

/// <summary>The health of a boss wave across the top of the screen. A pale trail shows what it has just lost.</summary>
public sealed class TotalStatusUI : Widget
{
    private const float TrailSpeed = 0.5f;

    private readonly Picture mainSlider = new("BarFillRed") { Box = Box.Fill(3, 3, 3, 3) }, subSlider = new("BarFillRed") { Tint = "hpTrail", Box = Box.Fill(3, 3, 3, 3) };
    private readonly Label bossName = new("hudSmall") { Align = 0.5f, Zoom = 1.06f, Box = Box.Fill(24, 0, 24) };
    private readonly Action<float, Damageable> onDamaged;
    private float maximum, totalHp, trail, trailProgress;
    private bool trailing;

    public TotalStatusUI()
    {
        // A boss that was counted may come again as a helper, whose health is its own affair.
        onDamaged = (damage, hurt) => { if (GameManager.Instance.RefMonsterProducer.MonsterBhList.Contains(hurt.RefCharacterBh)) TotalHpChange(damage); };
        Children.Add([new Panel("BarTrack"), subSlider, mainSlider, new Picture("IconBoss").At(-4, 12, 46), bossName]);
        Clear();
    }

    public void Clear()
    {
        (maximum, totalHp, trail, trailing) = (0, 0, 0, false);
        bossName.Text = "";
        Show();
    }

    public void SetTotalMaxHp(float maxHp)
    {
        (maximum, totalHp, trail, trailing) = (maxHp, maxHp, maxHp, false);
        Show();
    }

    /// <summary>Counts the health of a monster in. Each is counted once, however often it comes.</summary>
    public void AddCharacter(Damageable damageable, bool isBoss)
    {
        damageable.OnTakeDamage -= onDamaged;
        damageable.OnTakeDamage += onDamaged;
        if (isBoss) bossName.Text = damageable.RefCharacterBh.CharData!.Name;
    }

    public void TotalHpChange(float damage)
    {
        totalHp = Math.Max(totalHp - damage, 0);
        (trailing, trailProgress) = (true, 0);
        Show();
    }

    /// <summary>Lets the trail catch up.</summary>
    public void UpdateSlider(float seconds)
    {
        if (!trailing) return;
        trailProgress += seconds * TrailSpeed;
        trailing = trailProgress < 1;
        trail = trailing ? trail + (totalHp - trail) * trailProgress : totalHp;
        Show();
    }

    private void Show() => (mainSlider.Filled, subSlider.Filled) = maximum > 0 ? (totalHp / maximum, trail / maximum) : (0, 0);
}
