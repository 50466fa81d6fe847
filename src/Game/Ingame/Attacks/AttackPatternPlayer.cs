/*
 * Walks a boss through the steps of its script in a routine that starts over at the end, until the
 * boss is dead or StopPattern is called. Each step runs as a nested routine that the main one
 * waits for. Shoot puts the launchers of its step into current, Fire opens them, and the callback
 * of the first launcher raises fireCount until the step has enough. Launcher groups are kept by
 * index and reused as long as the script stays the same.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Leads a boss through its script, again and again.</summary>
public sealed class AttackPatternPlayer(MonsterBehaviour boss) : Component
{
    private const string Loop = "loop", Fly = "fly";

    private readonly BulletPool bullets = new() { Template = Bullet.Template, PoolParent = EPoolParent.BossBulletPool, InitialPoolCount = 60 };
    private readonly Dictionary<int, Node> groups = [];
    private ActorInfo? script;
    private Routine? patternRoutine;
    private List<Launcher> current = [];
    private int fireCount;

    protected override void Wake() => Node.Add(bullets);

    public void StartPattern()
    {
        StopPattern();
        // Groups are kept by index alone, so after a change of script an index would bring up the
        // launchers of the earlier boss.
        if (script != boss.Info) ForgetLaunchers();
        script = boss.Info;
        patternRoutine = Run(DoPatterns());
    }

    public void StopPattern()
    {
        patternRoutine?.Stop();
        SetLauncherFiring(false);
        // With the list empty, a "fire" event that comes late opens nothing.
        current = [];
    }

    /// <summary>Takes its shots out of the air.</summary>
    public void BulletClear() => bullets.ReturnToPoolAll();

    private void ForgetLaunchers()
    {
        foreach (var group in groups.Values) group.Destroy();
        groups.Clear();
    }

    /// <summary>The movement of a step came to the point where the shots leave.</summary>
    public void Fire() => SetLauncherFiring(true);

    private void SetLauncherFiring(bool on)
    {
        foreach (var launcher in current) launcher.SetFireState(on);
    }

    private Steps DoPatterns()
    {
        while (boss.IsMoving) yield return null;
        while (!boss.Dead)
        {
            foreach (var step in script!.Patterns)
            {
                // The boss may have died while the step before was running.
                if (boss.Dead) yield break;
                // Waiting doesn't count as an act.
                if (step.PatternType is EPatternType.Move or EPatternType.Pattern or EPatternType.Skill) boss.Act();
                yield return step.PatternType switch
                {
                    EPatternType.Wait => GameUtils.GetCachedWait(step.WaitTime),
                    EPatternType.Move => Wait.For(Move(step)),
                    EPatternType.Pattern => Wait.For(Shoot(step)),
                    EPatternType.Skill => Wait.For(UseSkill(step)),
                    _ => null,
                };
            }
            // Gives up the frame once per round, so a script without steps can't spin here
            // forever.
            yield return null;
        }
    }

    private Steps Move(Pattern step)
    {
        // A step without a speed keeps the present one, which may come from an earlier step.
        if (step.MoveSpeed > 0) boss.Speed = step.MoveSpeed;
        var place = BattleFieldConst.FieldPoints.GetValueOrDefault(step.MovePosKey);
        // A named place is absolute, while MovePos is counted from where the boss stands: from (2,
        // 5), a MovePos of (1, -2) leads to (3, 3).
        boss.SetMove(step.MovePosKey.Length > 0 ? new Vector2(place.X, place.Y) : boss.Position + step.MovePos);
        while (boss.IsMoving) yield return null;
    }

    private Steps Shoot(Pattern step)
    {
        bool loops = step.PatternAni == Loop;
        // Set before the animation starts, so that its "fire" event finds the launchers of this
        // step.
        current = LaunchersOf(step.PatternIdx);
        fireCount = 0;
        boss.ChangeAni(loops ? "loop_start" : step.PatternAni, step.PatternAniLoop);
        if (!step.PatternAniLoop) boss.RefSpine.Queue(loops ? "loop_idle" : Fly, loop: true);
        // The looped form opens fire itself once "loop_start" is over; the others wait for the
        // event of their animation.
        if (loops)
        {
            while (boss.RefSpine.IsPlaying("loop_start")) yield return null;
            Fire();
        }
        while (fireCount < step.RepeatCount) yield return null;
        SetLauncherFiring(false);
        current = [];
        // A looping animation has nothing queued behind it, so flying has to be set here.
        if (step.PatternAniLoop) boss.ChangeAni(Fly, loop: true);
        if (!loops) yield break;
        boss.ChangeAni("loop_finish", loop: false);
        boss.RefSpine.Queue(Fly, loop: true);
    }

    private Steps UseSkill(Pattern step)
    {
        boss.ChangeAni(step.PatternAni, loop: false);
        boss.RefSpine.Queue(Fly, loop: true);
        // The skill starts together with the movement, but the step lasts as long as the
        // animation.
        boss.RefSkillController.Run(step.SkillIdx);
        while (boss.RefSpine.IsPlaying(step.PatternAni)) yield return null;
    }

    /// <summary>A group is made when it is first used.</summary>
    private List<Launcher> LaunchersOf(int index)
    {
        if (!groups.TryGetValue(index, out var group))
        {
            groups[index] = group = new Node("Launchers");
            boss.AddLaunchers(group, script!.LauncherTemplates[index], bullets);
            boss.Node.Children.Add(group);
        }
        // Set on each use, since a kept group may have been placed for an earlier muzzle position.
        group.Position = boss.RefSpine.Muzzle;
        List<Launcher> launchers = [.. group.All<Launcher>()];
        // Only the first launcher counts: with a RepeatCount of 3 the step ends after its third
        // callback, however many shoot beside it.
        if (launchers.Count > 0) launchers[0].FireCb = () => fireCount++;
        return launchers;
    }
}
