/*
 * Names the keys that input hands to the focused writer or to KeyPressed.
 */
namespace Emberwild.Engine;

public enum Key { None, Escape, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown, Space, A, C, K, V, X, F1, F2, F3, F11 }
