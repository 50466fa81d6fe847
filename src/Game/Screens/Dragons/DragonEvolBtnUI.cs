/*
 * Shows three cards side by side, one for each evolution. Their pictures are made in the
 * constructor and kept in ages, so SetInfo only changes sprites, figures and shadows and can be
 * called again for another dragon.
 */
namespace Emberwild.Game;

/// <summary>The three ages of a dragon, those to come as shadows. 314 x 136.</summary>
public sealed class DragonEvolBtnUI : Door
{
    private const int Ages = 3;

    private readonly (Picture Card, FigureView Face, Picture Frame)[] ages = new (Picture, FigureView, Picture)[Ages];

    public DragonEvolBtnUI() : base(T("UI/DragonManagement_Evolution"), "Evolution")
    {
        for (int i = 0; i < Ages; i++)
        {
            // Middles at 56, 156 and 256; the arrows sit halfway between, at 106 and 206.
            float x = 56 + i * 100;
            var (card, face, frame) = ages[i] = (new Picture(), new FigureView { FaceWidth = 0.82f, FacePlace = new(0.51f, 0.56f) }, new Picture());
            card.Box = Box.Around(x, 77, 66, 78);
            frame.Box = Box.Around(x, 77, 66, 78);
            var window = new Widget { Clips = true, ClipRadius = 9, Box = Box.Around(x, 77, 62, 74), Children = { face } };
            Children.Add([card, window, frame, new Picture(UISpriteName.GetGradeIcon((EEvolution)i)).At(x + 27, 110, 26)]);
            if (i > 0) Children.Add(new Picture("IconArrowRight").At(x - 50, 77, 18));
        }
    }

    public void SetInfo(Dragon dragon)
    {
        Explains = dragon.MaxEvolution ? "MAX_EVOLUTION" : "UI/DragonManagement_EvolutionHint";
        // CanEvolve is asked only for an owned dragon, and without a toast, as this merely sets
        // the dot.
        Dot.Active = DragonsData.Instance.ExistDragon(dragon.Id) && dragon.CanEvolve(showToast: false);
        for (int i = 0; i < Ages; i++)
        {
            var (card, face, frame) = ages[i];
            card.Sprite = $"CardBack{dragon.Rank}";
            frame.Sprite = dragon.FrameRank;
            face.Figure = $"{dragon.Code}_{i + 1:00}";
            // With Evol at 1, cards 0 and 1 are shown in full and card 2 is a shadow; a dragon not
            // owned has three shadows.
            face.Silhouette = (int)dragon.Evol < i || !DragonsData.Instance.ExistDragon(dragon.Id);
        }
    }
}
