namespace Emberwild.Game;

/// <summary>What the cloud save keeps of a dragon or a lord.</summary>
public class CharacterDocRecord
{
    public int CType { get; set; }
    public string Uid { get; set; } = "";
    public int Id { get; set; }
    public int Lv { get; set; }
    public int Rank { get; set; }
    public int Evol { get; set; }
    public int Elite { get; set; }
    public int Stack { get; set; }
    public string EUid { get; set; } = "";

    public CharacterDocRecord CopyFrom(PlayableCharacter character)
    {
        (CType, Uid, Id, EUid) = ((int)character.CType, character.Uid, character.Id, character.EUid);
        (Lv, Rank, Evol, Elite, Stack) = (character.Lv, (int)character.Rank, (int)character.Evol, character.Elite, character.Stack);
        return this;
    }
}

public sealed class LordDocRecord : CharacterDocRecord
{
    public new LordDocRecord CopyFrom(PlayableCharacter lord)
    {
        base.CopyFrom(lord);
        return this;
    }

    /// <summary>Rank, age and equipment aren't taken over.</summary>
    public DragonLord ToLord() => new() { CType = (ECharType)CType, Uid = Uid, Id = Id, Lv = Lv, Elite = Elite, Stack = Stack };
}

public sealed class DragonDocRecord : CharacterDocRecord
{
    public int[] PartsLvs { get; set; } = [];

    public DragonDocRecord CopyFrom(Dragon dragon)
    {
        base.CopyFrom(dragon);
        PartsLvs = [.. dragon.PartsLvs];
        return this;
    }

    /// <summary>Its row, skills and values are left to whoever takes it in.</summary>
    public Dragon ToModel()
    {
        var dragon = new Dragon
        {
            CType = (ECharType)CType, Uid = Uid, Id = Id, EUid = EUid,
            Lv = Lv, Rank = (ERank)Rank, Evol = (EEvolution)Evol, Elite = Elite, Stack = Stack,
        };
        PartsLvs.AsSpan(0, Math.Min(PartsLvs.Length, Dragon.PartsCount)).CopyTo(dragon.PartsLvs);
        return dragon;
    }
}
