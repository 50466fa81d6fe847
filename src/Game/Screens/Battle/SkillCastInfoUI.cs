/*
 * Shows a banner with a caster's face and the name of the skill, and hides it after a second.
 * SetSkillInfo picks the face, sizes the banner to the text and then starts the timer through
 * ShowSkillInfo. Faces are cached by figure.
 */
namespace Emberwild.Game;

/// <summary>Says for a moment which dragon uses which skill.</summary>
public sealed class SkillCastInfoUI : Widget
{
    private const float ShowTime = 1, Side = 62, Ends = 150;
    private const int MostFaces = 12;

    private readonly Panel banner = new("Toast") { Active = false };
    private readonly Dictionary<string, Medal> faces = [];
    private readonly Label skill = new("toast") { Colour = "goldLight" };
    private Tween? hiding;

    public SkillCastInfoUI()
    {
        banner.Children.Add(skill);
        Children.Add(banner);
    }

    public void SetSkillInfo(Character caster, string skillNameKey)
    {
        ShowFace(caster.IconCharacter);
        skill.Text = LocalizeText.GetText(skillNameKey);
        float words = skill.Measure(0).X;
        banner.Box = Box.Centre(words + Ends, 52);
        skill.Box = Box.At(Ends / 2 + 20, 0, words, 52);
        ShowSkillInfo();
    }

    /// <summary>The same few cast all the time, so their faces stay ready.</summary>
    private void ShowFace(string figure)
    {
        if (!faces.ContainsKey(figure))
        {
            // A thirteenth figure empties the whole cache. Clearing the dictionary matters as much
            // as destroying the faces, or a destroyed one would be found again.
            if (faces.Count == MostFaces)
            {
                foreach (var old in faces.Values) old.Destroy();
                faces.Clear();
            }
            banner.Children.Add(faces[figure] = new Medal(figure, "SkillSlotGold", Side, keeps: true) { Box = Box.Around(Ends / 2 - 18, 26, Side, Side) });
        }
        foreach (var (name, face) in faces) face.Active = name == figure;
    }

    /// <summary>A new skill has its full time again.</summary>
    public void ShowSkillInfo()
    {
        // Cancels the pending hide. With casts at 0 and 0.8 seconds, the first timer would
        // otherwise hide the second skill at 1.0 instead of 1.8.
        StopSkillInfo();
        banner.Active = true;
        banner.Play("toastIn");
        hiding = this.Delayed(ShowTime, StopSkillInfo);
    }

    public void StopSkillInfo()
    {
        hiding?.Stop();
        banner.Active = false;
    }
}
