namespace Emberwild.Game;

/// <summary>A face in a round frame: whoever speaks, casts or is chosen.</summary>
public sealed class Medal : Picture
{
    private readonly FigureView face;

    /// <param name="keeps">stays ready while it is hidden</param>
    public Medal(string figure, string frame = "SkillSlot", float size = 92, bool keeps = false) : base(frame)
    {
        float r = size * 0.385f;
        face = new FigureView(figure) { FaceWidth = 0.74f, Keeps = keeps };
        Children.Add(new Widget { Clips = true, ClipRadius = r, Box = Box.Centre(2 * r, 2 * r), Children = { face } });
    }

    public string Figure { set => face.Figure = value; }
}
