using SkiaSharp;

namespace Emberwild.Game;

/// <summary>Whoever fights: a dragon, a lord or a monster. The kinds of them stand in the tables, their state here.</summary>
public abstract class Character : IEquatable<Character>
{
    public ECharType CType { get; set; }

    /// <summary>One of a kind for each player; monsters of a kind share theirs.</summary>
    public string Uid { get; set; } = "";

    /// <summary>Of the table row.</summary>
    public int Id { get; set; }

    public int Lv { get; set; }

    /// <summary>How often the limit was broken, from 1 to 20 for those the player owns.</summary>
    public int Elite { get; set; }

    public ERank Rank { get; set; }
    public EEvolution Evol { get; set; }
    public CharacterSkillBucket SkBucket { get; set; } = new();

    /// <summary>What it fights with, as last computed.</summary>
    public StatBlock Stat { get; set; }

    /// <summary>Of the table row, before any growth.</summary>
    public abstract StatBlock StatOrg { get; }

    public abstract string Name { get; }
    public abstract string Desc { get; }
    public abstract string Code { get; }
    public abstract EAttr Attr { get; }
    public abstract string AttrStr { get; }
    public abstract ERole Role { get; }
    public abstract string RoleStr { get; }

    /// <summary>One number for its strength, in whole steps before and after the factor of its rank.</summary>
    public int Power
    {
        get
        {
            float strength = Stat.Def * 33 + Stat.Atk * 33 + Stat.Hp;
            int power = (int)(strength * (1 + Elite * 0.05f + SkBucket.UnlockSkillCnt * 0.1f));
            return RankFactor is { } factor ? (int)(power * factor) : power;
        }
    }

    private float? RankFactor => Rank switch
    {
        ERank.B => 1.269f,
        ERank.A => 1.476f,
        ERank.S or ERank.U => 1.824f,
        ERank.SS => 2.452f,
        _ => null,
    };

    public bool MaxEvolution => Evol == EEvolution.Adult;
    public string LvDotLv => $"Lv.{Lv}";

    public string IconCharacter => Portrait(Evol);
    public string IconHatchCharacter => Portrait(EEvolution.Hatch);

    public string IconAttr => UISpriteName.GetCardAttrIcon(Attr);
    public string IconRole => UISpriteName.GetCardRoleIcon(Role);
    public string IconRank => UISpriteName.GetCardRankIcon(Rank);
    public string IconEvol => UISpriteName.GetGradeIcon(Evol);
    public string FrameRank => UISpriteName.GetRankFrame(Rank);
    public SKColor ColorRank => UISpriteName.GetRankColor(Rank);

    private string Portrait(EEvolution age) => CType switch
    {
        ECharType.Dragon => $"{Code}_{(int)age + 1:D2}",
        ECharType.Lord => Code,
        _ => "",
    };

    public virtual Json ToJson()
    {
        var json = Json.Object();
        json["CType"] = Stored.Text((int)CType);
        json["Uid"] = Uid;
        json["Id"] = Stored.Text(Id);
        json["Lv"] = Stored.Text(Lv);
        json["Elite"] = Stored.Text(Elite);
        json["Rank"] = Stored.Text((int)Rank);
        json["Evol"] = Stored.Text((int)Evol);
        return json;
    }

    /// <summary>Skills and values aren't stored: whoever owns the character builds them anew.</summary>
    public virtual void FromJson(Json json)
    {
        CType = (ECharType)json["CType"].AsInt;
        Uid = json["Uid"].AsText;
        Id = json["Id"].AsInt;
        Lv = json["Lv"].AsInt;
        Elite = json["Elite"].AsInt;
        Rank = (ERank)json["Rank"].AsInt;
        Evol = (EEvolution)json["Evol"].AsInt;
    }

    public bool IsSame(Character? other) => other is not null && other.Uid == Uid;
    public bool Equals(Character? other) => IsSame(other);
    public override bool Equals(object? other) => Equals(other as Character);
    public override int GetHashCode() => Uid.GetHashCode();
}
