/*
 * Drives the lord from the battle screen, by hand and by itself. SetDragonLord binds the lord that
 * the other methods act on, and UpdateMana redraws the mana on each call. Strikes are counted up
 * to a limit, after which a timed routine sets the count back to zero. Skills go through
 * CastLordSkill, whether a click or the auto-cast routine asks for them. Auto-casting keeps
 * permission, wish and running routine apart, so WhenEnabled can resume it after the screen was
 * away.
 */
namespace Emberwild.Game;

/// <summary>
/// The lord's part of the battle screen: strikes that the player asks for, skills paid with mana, and the switch that has
/// one of them cast again and again.
/// </summary>
public sealed partial class LordSkillPlate : Component
{
    private const int MaxNormalAttackCount = 30;
    private const float ReloadSeconds = 3, AfterCast = 0.2f, AfterRefusal = 1, StrikeSeconds = 0.12f;

    private DragonLordBehaviour? lord;
    private Routine? autoCast, reloading;
    private Tween? calling;
    private int lordId, autoSkill, announcedSkill;
    /// <summary>
    /// autoUnlocked is the permission and castsByItself the wish. The wish outlives the routine,
    /// which ends whenever the screen goes away.
    /// </summary>
    private bool autoUnlocked, castsByItself, isCalling;

    private bool AutoRuns => autoCast is { IsRunning: true };

    /// <summary>The player fights herself, and isn't busy with something else.</summary>
    private bool MayStrike =>
        lord is { CanCastSkill: true, Dead: false } && !GameManager.Instance.NetWorkDisConnect && UIManager.InstanceOrNone is not { ExistStackUI: true };

    public void Initialize()
    {
        toastInfo.Active = false;
        RefreshAutoCast();
        if (autoUnlocked && lord is not null && !AutoRuns) StartAutoCast();
    }

    /// <summary>The skills of the lord on the field are ready. Another lord begins with the first of them.</summary>
    public void SetDragonLord(DragonLordBehaviour newLord)
    {
        // Compared before lordId is overwritten: a lord with the same id keeps the slot chosen for
        // auto-casting.
        bool another = lordId != newLord.CharData!.Id;
        // Unhooked before the field changes, so OpenSkill stays hooked just once even if the same
        // lord is set again.
        if (lord?.CharData is DragonLord before) before.SkillOpenCb -= OpenSkill;
        lord = newLord;
        lordId = newLord.CharData.Id;
        for (int slot = 0; slot < Slots; slot++) RegisterLordSkillUnit(slot);
        ((DragonLord)newLord.CharData).SkillOpenCb += OpenSkill;
        RefreshNormalAttackProgress();
        if (another) autoSkill = 0;
        if (autoUnlocked)
        {
            // Stopping first makes AutoRuns false, so the switch below starts a routine. With one
            // still running, it would only turn it off.
            StopAutoCast();
            SwitchAutoAttack();
        }
        ShowReload(false);
    }

    private void RegisterLordSkillUnit(int slot)
    {
        var skill = lord!.LordSkillArray[slot];
        skills[slot].SetLock(skill is null or { Lock: true });
        if (skill is not null) skills[slot].SetInfo(skill);
    }

    private void OpenSkill(int slot)
    {
        RegisterLordSkillUnit(slot);
        GameUtils.ShowToast(LocalizeText.Format("UI/Game_LordSkill", lord!.LordSkillArray[slot]!.CharSkill.Title));
    }

    /// <summary>Each frame: shows the mana, which comes back by itself.</summary>
    public void UpdateMana()
    {
        if (lord is null) return;
        var stock = lord.LordMana;
        mana.Show((int)stock.Mana, stock.ManaMax);
        manaFill.Filled = Math.Min(1, stock.ManaRate);
        Call(IsNeeded);
        swordLight.Active = isCalling && !reload.Active;
        foreach (var button in skills) button.ShowMana(stock.Mana, calls: isCalling && !AutoRuns);
    }

    /// <summary>
    /// Acts on a change only. UpdateMana calls this again and again, and without the early return
    /// the animation would restart each time.
    /// </summary>
    private void Call(bool needed)
    {
        if (isCalling == needed) return;
        isCalling = needed;
        calling?.Stop();
        if (needed) calling = sword.Play("redDot");
    }

    /// <summary>A boss is putting the team to sleep, and whoever strikes along can still turn the fight.</summary>
    private static bool IsNeeded
    {
        get
        {
            var game = GameManager.Instance;
            if (game.RefWaveManager.State != EWaveState.Boss) return false;
            foreach (var one in game.RefDragonProducer.CharacterBhList) if (one.IsTired) return true;
            return false;
        }
    }

    /// <summary>While one is cast by itself, the player chooses the next one with this too.</summary>
    public bool CastLordSkill(int slot)
    {
        // While the routine runs, a click does two things: it makes this slot the repeated one and
        // also tries to cast it at once. The routine itself passes through here with the slot that
        // is already set.
        if (AutoRuns)
        {
            autoSkill = slot;
            ShowAutoMarks(true);
        }
        return lord?.DoLordSkill(slot) ?? false;
    }

    /// <summary>Waiting doesn't fill a bowl that is too small.</summary>
    private void Cast(int slot)
    {
        // The toast needs both a refused cast and a cost above the maximum. With a maximum of 100,
        // a cost of 120 is explained, while a refused cost of 80 stays silent, since mana may
        // still come back.
        if (!CastLordSkill(slot) && lord?.LordSkillArray[slot]?.ManaCost is { } cost && cost > lord.LordMana.ManaMax)
            GameUtils.ShowToast(LocalizeText.Format("UI/LordSkill_NeedsBowl", cost));
    }

    private void TellWhatOpens(int slot)
    {
        if (DragonLordsData.Instance.FindSkillRows(lordId).FirstOrDefault(row => row.lordSkillSlot == slot) is { } row)
            GameUtils.ShowToast(LocalizeText.Format("SHORTCUT_NEED_LORDLV", row.openLv));
    }

    private Explanation? Explain(int slot) =>
        (lord?.CharData as DragonLord)?.DragonLordSkillArray[slot] is { } skill ? SkillPaper.Of(skill, T("UI/LordSkill_Click")) : null;

    public void SwitchAutoAttack()
    {
        if (AutoRuns) StopAutoCast();
        else if (autoUnlocked) StartAutoCast();
        else ShortcutManager.Instance.GotoAutoAttack();
    }

    /// <summary>The battle screen was away, while somebody spoke or the journey began anew: that ends all routines.</summary>
    protected override void WhenEnabled()
    {
        // The wish is still set although its routine has ended, so a new one is started.
        if (castsByItself && !AutoRuns) autoCast = Run(AutoCastRoutine());
        // An interrupted reload begins again with its full 3 seconds. Otherwise the count would
        // stay at its limit and CallLoadAttack would go on refusing.
        if (lord is { NormalAttackCount: >= MaxNormalAttackCount }) Reload();
    }

    private void StartAutoCast()
    {
        castsByItself = true;
        // On a node that isn't live only the wish is noted, and WhenEnabled starts the routine
        // later.
        if (Node.Live) autoCast = Run(AutoCastRoutine());
        ShowAutoMarks(true);
        if (lord?.LockLordSkill(autoSkill) != true) GameUtils.Say("사용 가능한 스킬이 없습니다.");
        btnAutoCast.Sprite = "BtnRoundGold";
    }

    private void StopAutoCast()
    {
        castsByItself = false;
        autoCast?.Stop();
        autoCast = null;
        announcedSkill = 0;
        ShowAutoMarks(false);
        btnAutoCast.Sprite = "BtnRound";
    }

    /// <summary>
    /// Tries the chosen slot for as long as it runs. While the lord is dead, waiting or unable to
    /// cast, it looks again each frame. The slot is read anew on each round, so a click takes
    /// effect without a restart.
    /// </summary>
    private Steps AutoCastRoutine()
    {
        while (true)
        {
            if (lord is { Dead: false, CanCastSkill: true, CurrentState: not ECharacterState.Wait })
            {
                // Prints a skill only when the slot differs from the last one announced.
                // StopAutoCast sets that back to 0, so a restart on slot 2 prints again, while a
                // start on slot 0 prints nothing.
                if (announcedSkill != autoSkill && lord.LordSkillArray[autoSkill] is { Lock: false } skill) toastInfo.Print(skill);
                announcedSkill = autoSkill;
                // A cast is followed by 0.2 seconds of rest, a refusal by a whole second, so a
                // skill that can't be paid isn't tried every frame.
                yield return GameUtils.GetCachedWait(CastLordSkill(autoSkill) ? AfterCast : AfterRefusal);
            }
            yield return null;
        }
    }

    private void ShowAutoMarks(bool on)
    {
        // At most one slot is marked: the chosen one, and only if LockLordSkill answers true for
        // it. StartAutoCast reads the same answer as a skill that can be used.
        for (int i = 0; i < Slots; i++) skills[i].SetAuto(on && i == autoSkill && lord?.LockLordSkill(i) == true);
    }

    /// <summary>Whoever owns the metronome has it for good.</summary>
    public void RefreshAutoCast()
    {
        // Only ever raises the permission. TurnOffAutoCast is what takes it back.
        if (!autoUnlocked && ItemsData.Instance.HasItem(ItemsData.ITEM_ID_AUTO_ATTACK)) autoUnlocked = true;
        ShowLocker();
    }

    public void TurnOnAutoCast()
    {
        autoUnlocked = true;
        ShowLocker();
    }

    public void TurnOffAutoCast()
    {
        autoUnlocked = false;
        ShowLocker();
        if (castsByItself) StopAutoCast();
    }

    private void ShowLocker()
    {
        bool obtainable = autoUnlocked || ShortcutManager.Instance.Leads(EContents.Shop);
        btnAutoCast.Active = autoText.Active = obtainable;
        var plate = (Widget)Node;
        plate.Box = plate.Box with { Size = new(obtainable ? Wide : Narrow, plate.Box.Size.Y) };
        lockerAuto.Active = !autoUnlocked;
        btnAutoCast.IconOpacity = autoUnlocked ? 1 : 0.35f;
        autoText.Colour = autoUnlocked ? null : "faint";
    }

    /// <summary>The player touched the field.</summary>
    public void OnTouchBegan() => CallLoadAttack();

    /// <summary>The lord strikes once, if he may.</summary>
    public void CallLoadAttack()
    {
        // MayStrike has already ruled out a missing lord. A full count blocks strikes until
        // ReloadRoutine clears it.
        if (!MayStrike || lord!.NormalAttackCount >= MaxNormalAttackCount) return;
        lord.AttackDirectly();
        sword.Sprite = "BtnRoundGoldPressed";
        sword.Delayed(StrikeSeconds, () => sword.Sprite = "BtnRoundGold");
        if (lord.NormalAttackCount >= MaxNormalAttackCount) Reload();
        RefreshNormalAttackProgress();
    }

    private void Reload()
    {
        reloading?.Stop();
        reloading = Run(ReloadRoutine());
    }

    private Steps ReloadRoutine()
    {
        ShowReload(true);
        yield return GameUtils.GetCachedWait(ReloadSeconds);
        ShowReload(false);
        // Clears the count of whichever lord is bound when the wait ends, which need not be the
        // one that struck.
        if (lord is not null) lord.NormalAttackCount = 0;
        RefreshNormalAttackProgress();
    }

    private void ShowReload(bool on)
    {
        reload.Active = on;
        sword.IconOpacity = on ? 0.35f : 1;
        attacks.Colour = on ? "bad" : null;
    }

    public void RefreshNormalAttackProgress()
    {
        // After 12 strikes 18 of 30 are left and the ring stands at 0.6. Without a lord it shows
        // the full 30, and a count above 30 still gives 0.
        int left = Math.Max(0, MaxNormalAttackCount - (lord?.NormalAttackCount ?? 0));
        attackRing.Value = left / (float)MaxNormalAttackCount;
        attacks.Show(left, MaxNormalAttackCount);
    }

    /// <summary>The journey begins anew: nobody casts until there is a lord again.</summary>
    public void Regression()
    {
        if (castsByItself) StopAutoCast();
    }

    protected override void WhenDestroyed()
    {
        // Without this the lord's data would go on calling OpenSkill on a destroyed plate.
        if (lord?.CharData is DragonLord known) known.SkillOpenCb -= OpenSkill;
    }
}
