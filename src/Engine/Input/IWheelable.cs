/*
 * Answers the wheel; true keeps the turn from the enclosing nodes.
 */
namespace Emberwild.Engine;

public interface IWheelable
{
    bool Wheel(Pointer pointer, float notches);
}
