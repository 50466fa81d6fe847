namespace Emberwild.Game;

/// <summary>
/// Everything that stands or flies on the field, from back to front, in the coordinates of the field.
/// Whoever shows the battle puts it into a <see cref="Field"/>.
/// </summary>
public sealed class BattleGround : Node
{
    public BattleGround() : base(nameof(BattleGround)) =>
        Children.Add(
        [
            RaidGround, MonsterGround, DragonGround, Shots(EPoolParent.CommonBulletPool),
            Shots(EPoolParent.BossBulletPool), Shots(EPoolParent.DragonBulletPool),
        ]);

    public Node RaidGround { get; } = new(nameof(EPoolParent.RaidStageBulletPool));
    public Node MonsterGround { get; } = new(nameof(MonsterGround));
    public Node DragonGround { get; } = new(nameof(DragonGround));

    private static Node Shots(EPoolParent whose) => new(whose.ToString());
}
