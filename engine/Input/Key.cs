namespace Troupe.Engine;

/// <summary>The keys that the game asks for; the values are those of the window library's key codes.</summary>
public enum Key
{
    Backspace = 8, Tab = 9, Return = 13, Escape = 27, Space = 32, Delete = 127, A = 'a', C = 'c', V = 'v', X = 'x',
    Home = 0x4000004A, End = 0x4000004D, Right = 0x4000004F, Left = 0x40000050, Down = 0x40000051, Up = 0x40000052,
}
