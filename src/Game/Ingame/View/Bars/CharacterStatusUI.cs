using System.Numerics;

namespace Emberwild.Game;

/// <summary>
/// Floats over somebody on the field: health, attribute, buffs, and what the dragons say to pass the time.
/// Those who are in full health and calm show none.
/// </summary>
public sealed partial class CharacterStatusUI : Component, ICharacterStatusUI, ILateUpdate
{
    private const float HighestWords = -170, LowestWords = -20, WordsHigh = 46;
    private const float DialogueSeconds = 3, LookAround = 0.25f, DragonHead = 12;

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
        if (talkLeft > 0) Talk(World.Clock.Delta);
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
        mainSlider.Tint = actor is { IsMonster: false, IsTired: true } ? "hpEnemy" : null;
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
        PlaceWords(width);
        // The bars of others would lie over the words.
        Node.Parent?.Children.Move(Node, Node.Parent.Children.Count);
        talkLeft = DialogueSeconds;
    }

    /// <summary>Meanwhile she may be dragged away, or a mission opens.</summary>
    private void Talk(float seconds)
    {
        int before = (int)(talkLeft / LookAround);
        talkLeft -= seconds;
        if (talkLeft <= 0) StopDialogue();
        else if ((int)(talkLeft / LookAround) < before) PlaceWords(dialogue.Box.Size.X);
    }

    /// <summary>Over the head, beside it, or a little lower: in the first place where nothing lies over them. Behind a chat nobody could read them.</summary>
    private void PlaceWords(float width)
    {
        dialogue.Active = true;
        // Over those who fly high there is no room, and over those who fly low are the faces of others.
        bool mayBeOver = Node.Position.Y is >= HighestWords and <= LowestWords;
        ReadOnlySpan<Vector2> places = [new(20, tmpName.Active ? -92 : -70), new(84, -26), new(84, 0), new(84, 26)];
        foreach (var place in mayBeOver ? places : places[1..])
        {
            dialogue.Box = Box.At(place.X, place.Y, width, WordsHigh);
            if (IsInSight(dialogue)) return;
        }
        dialogue.Active = false;
    }

    private static bool IsInSight(Widget words)
    {
        if (MainCameraHolder.MainCamera is not { } camera) return true;
        words.EnsureLayout();
        foreach (float x in (ReadOnlySpan<float>)[0, 0.5f, 1])
            foreach (float y in (ReadOnlySpan<float>)[0, 0.5f, 1])
            {
                var onScreen = camera.FieldToScreen(Field.PlaceOf(words, words.Size * new Vector2(x, y)));
                if (camera.World!.Screen.Hit(onScreen)?.GetAbove<Canvas>() != camera.GetAbove<Canvas>()) return false;
            }
        return true;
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
