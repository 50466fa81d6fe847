namespace Emberwild.Game;

/// <summary>Lets the land follow the camera: far away as it is, it comes nearer only by half.</summary>
public sealed class LandCamera(Field camera) : Component, ILateUpdate
{
    private const float Share = 0.5f;

    public void LateUpdate()
    {
        Node.Position = camera.Position * Share;
        Node.Scale = new(1 + (camera.Scale.X - 1) * Share);
        Node.Opacity = camera.Opacity;
    }
}
