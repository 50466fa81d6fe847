using System.Numerics;

namespace Emberwild.Game;

/// <summary>
/// Floats over somebody on the field: health, attribute, buffs, and what the dragons say to pass the time.
/// Those who are in full health and calm show none.
/// </summary>
public sealed partial class CharacterStatusUI : Component, ICharacterStatusUI, ILateUpdate
{
    private const float HighestWords = -170, LowestWords = -20, BelowMissions = -350;
    private const float DialogueSeconds = 3, DragonHead = 12;

    private readonly StatusLooks looks = new();
    private readonly Trail trail = new();
    private CharacterBehaviour? actor;
    private float maxHp, hp, talkLeft;

    internal CharacterStatusUIPoolObject PoolObject { get; set; } = null!;

    internal void Bind(CharacterBehaviour owner)
    {
        actor = owner;
        owner.RefDamageable.OnHealthSet += OnHpChange;
    }

    public void InitializeHpBar(float maximum)
    {
        bool enemy = actor!.IsMonster, boss = actor is MonsterBehaviour { Boss: true };
        Node.Active = false;
        maxHp = hp = maximum;
        trail.Set(maximum);
        mainSlider.Sprite = enemy ? UISpriteName.GetEnemyHpBarSprite() : UISpriteName.GetHpBarSprite();
        // The health of a boss stands at the top of the screen.
        track.Active = subSlider.Active = mainSlider.Active = !boss;
        iconAttr.Active = !enemy;
        if (!enemy)
        {
            iconAttr.Sprite = UISpriteName.GetHpAttrIcon(actor.Attr);
            iconRole.Sprite = UISpriteName.GetHpRoleIcon(actor.CharData!.Role);
        }
        ShowDetailInfo(false);
        StopDialogue();
        Lay(enemy);
        Fill();
    }

    /// <summary>Whoever is looked at has a bar with name and level, also in full health.</summary>
    public void ShowDetailInfo(bool show)
    {
        if (show && actor?.CharData is { } character) tmpName.Text = $"{character.Name} {character.LvDotLv}";
        tmpName.Active = show;
        iconRole.Active = show && actor is { IsMonster: false };
        if (show) SetVisible();
        else if (IsCalm) Node.Active = false;
    }

    private bool IsCalm => actor is null || hp >= maxHp && actor.RefBuffController.IsEmptyBuff;

    private void OnHpChange(Damageable health)
    {
        hp = health.CurrentHp;
        maxHp = health.MaxHp;
        if (hp <= 0 || IsCalm && !tmpName.Active)
        {
            Node.Active = false;
            trail.Set(maxHp);
        }
        else
        {
            SetVisible();
            trail.SetOut();
        }
        Fill();
    }

    public void SetVisible()
    {
        if (Node.Active || actor is null or { Dead: true }) return;
        Node.Active = true;
        Follow();
    }

    public void LateUpdate()
    {
        if (actor is null or { Dead: true }) return;
        Follow();
        // Whoever grows is healed without a word.
        if (actor.RefDamageable.CurrentHp != hp) OnHpChange(actor.RefDamageable);
        if (talkLeft > 0 && (talkLeft -= World.Clock.Delta) <= 0) StopDialogue();
        if (trail.Follow(hp, World.Clock.Delta)) Fill();
    }

    private void Follow()
    {
        var place = FieldOverlay.Place(actor!.RefStatusUIPosition);
        Node.Position = actor is DragonBehaviour ? place + new Vector2(DragonHead, 0) : place;
        looks.Follow(actor.Position);
    }

    private void Fill()
    {
        mainSlider.Filled = Math.Clamp(hp / maxHp, 0, 1);
        subSlider.Filled = Math.Clamp(trail.Value / maxHp, 0, 1);
    }

    /// <summary>Some buffs only work inside and have no sign.</summary>
    public void RefreshBuffIcon(BuffInstance buff)
    {
        if (!buff.Info.display) return;
        buffArea.Refresh(buff);
        looks.Show(buff.BuffType, actor!);
    }

    public void RemoveBuffIcon(BuffInstance buff)
    {
        buffArea.Remove(buff);
        looks.Hide(buff.BuffType);
    }

    /// <summary>Says something, if the bar can be seen.</summary>
    public void StartDialogueCoroutine()
    {
        if (!Node.Live) return;
        string line = CharacterStatusUIController.Instance.NextLine();
        dialogue.Text = line;
        float width = Theme.Of(World).Typesetter.Measure(line, new TextFormat(Theme.Of(World).Style("paperBody"))).X + 36;
        // Over those who fly high there is no room, over those who fly low are the faces of others, and over the lord lie the missions.
        bool beside = Node.Position.Y is < HighestWords or > LowestWords || Node.Position.X < BelowMissions;
        dialogue.Box = Box.At(beside ? 84 : 20, beside ? -26 : tmpName.Active ? -92 : -70, width, 46);
        dialogue.Active = true;
        // The bars of others would lie over the words.
        Node.Parent?.Children.Move(Node, Node.Parent.Children.Count);
        talkLeft = DialogueSeconds;
    }

    internal void StopDialogue()
    {
        dialogue.Active = false;
        talkLeft = 0;
    }

    public void ReturnToPool()
    {
        StopDialogue();
        buffArea.Clear();
        looks.Clear();
        if (actor is not null) actor.RefDamageable.OnHealthSet -= OnHpChange;
        actor = null;
        PoolObject.ReturnToPool();
    }

    protected override void WhenDisabled() => StopDialogue();
}
