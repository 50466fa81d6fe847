using System.Numerics;
using Emberwild.Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Emberwild.Desktop;

/// <summary>Hands on what the player does with mouse and keyboard, and keeps the system's writing aid beside the caret.</summary>
internal sealed unsafe class WindowInput
{
    private readonly World world;
    private readonly GameWindow window;
    private IWritable? writer;
    private (SKRect Line, float Caret) place;
    private bool composing;

    public WindowInput(World world, GameWindow window)
    {
        (this.world, this.window) = (world, window);
        // Another one doesn't know yet that somebody writes.
        window.Replaced += () => writer = null;
    }

    public void Answer(in SDL_Event e)
    {
        var input = world.Input;
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                input.PointerMoves(Units(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.button == SDL_BUTTON_LEFT:
                input.PointerGoesDown(Units(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.button == SDL_BUTTON_LEFT:
                input.PointerGoesUp(Units(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                input.WheelTurns(Units(e.wheel.mouse_x, e.wheel.mouse_y), e.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when !composing && KeyOf(e.key.key) is var key and not Key.None:
                // The command key of a Mac is what the control key is elsewhere.
                input.KeyGoesDown(key, (e.key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0, (e.key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                string composition = e.edit.GetText() ?? "";
                composing = composition.Length > 0;
                input.CompositionChanges(composition, e.edit.start < 0 ? composition.Length : e.edit.start);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                composing = false;
                input.TextArrives(e.text.GetText() ?? "");
                break;
        }
    }

    /// <summary>In every turn: the system only listens for text while something is written in.</summary>
    public void Update()
    {
        if (writer != world.Input.Focus)
        {
            writer = world.Input.Focus;
            (composing, place) = (false, default);
            SDL_ClearComposition(window.Handle);
            if (writer is null) SDL_StopTextInput(window.Handle);
            else SDL_StartTextInput(window.Handle);
        }
        if (writer is null || writer.Place == place) return;
        place = writer.Place;
        float scale = world.Screen.Scale / window.Density;
        var area = new SDL_Rect
        {
            x = (int)(place.Line.Left * scale), y = (int)(place.Line.Top * scale),
            w = (int)(place.Line.Width * scale), h = (int)(place.Line.Height * scale),
        };
        SDL_SetTextInputArea(window.Handle, &area, (int)(place.Caret * scale));
    }

    private Vector2 Units(float x, float y) => world.Screen.ToUnits(x * window.Density, y * window.Density);

    private static Key KeyOf(SDL_Keycode key) => key switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_PAGEUP => Key.PageUp,
        SDL_Keycode.SDLK_PAGEDOWN => Key.PageDown,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_A => Key.A,
        SDL_Keycode.SDLK_C => Key.C,
        SDL_Keycode.SDLK_K => Key.K,
        SDL_Keycode.SDLK_V => Key.V,
        SDL_Keycode.SDLK_X => Key.X,
        SDL_Keycode.SDLK_F1 => Key.F1,
        SDL_Keycode.SDLK_F2 => Key.F2,
        SDL_Keycode.SDLK_F3 => Key.F3,
        _ => Key.None,
    };
}
