namespace Emberwild.Game;

/// <summary>A face in a round frame: whoever speaks, casts or is chosen.</summary>
public sealed class Medal : Picture
{
    private readonly FigureView face;

    public Medal(string figure, string frame = "SkillSlot", float size = 92) : base(frame)
    {
        float r = size * 0.385f;
        face = new FigureView(figure) { FaceWidth = 0.74f };
        Children.Add(new Widget { Clips = true, ClipRadius = r, Box = Box.Centre(2 * r, 2 * r), Children = { face } });
    }

    public string Figure { set => face.Figure = value; }
}
