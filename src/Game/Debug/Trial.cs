using System.Text.Json;
using System.Text.Json.Serialization;

namespace Emberwild.Game;

/// <summary>A fight that a developer describes in a file of assets/developers, which is named after the class that it fills.</summary>
public interface ITrial
{
    /// <exception cref="FormatException">The tables don't know somebody or something.</exception>
    void Check();
}

/// <summary>Reads such files, as strictly as it can: whoever mistypes a name would look at another fight than she thinks.</summary>
public static class Trial
{
    private static readonly JsonSerializerOptions Strict = new()
    {
        IncludeFields = true, AllowTrailingCommas = true, ReadCommentHandling = JsonCommentHandling.Skip,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow, RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true,
        Converters = { new JsonStringEnumConverter(namingPolicy: null, allowIntegerValues: false) },
    };

    public static string PathOf<T>() where T : ITrial => GameFiles.Find().Asset($"developers/{typeof(T).Name}.json");

    /// <exception cref="FormatException">Says what is wrong, and where.</exception>
    public static T Read<T>(string text) where T : ITrial
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, Strict) ?? throw new FormatException("It is empty.");
        }
        catch (JsonException e)
        {
            string place = e.LineNumber is { } line ? $"Line {line + 1}: " : "";
            throw new FormatException(place + e.Message.Split(" Path: ")[0], e);
        }
    }

    public static void Demand(bool met, string otherwise)
    {
        if (!met) throw new FormatException(otherwise);
    }

    /// <summary>What all have in common who are sent into a fight.</summary>
    internal static void CheckFighter(string who, int level, int[] parts, int equipment, AnalyserSkill[] skills, IEnumerable<int> known)
    {
        Demand(level > 0, $"{who} can't have level {level}.");
        Demand(parts.Length <= Dragon.PartsCount, $"{who} has {parts.Length} parts: there are {Dragon.PartsCount}.");
        Demand(equipment == 0 || EquipmentsData.Instance.EquipmentInfoDic.ContainsKey(equipment), $"{who} wears {equipment}, which is no equipment.");
        Demand(skills.Length <= Dragon.SkillSlots, $"{who} has {skills.Length} skills: there is room for {Dragon.SkillSlots}.");
        foreach (var skill in skills) Demand(known.Contains(skill.skillId), $"{who} can't have the skill {skill.skillId}.");
    }
}
