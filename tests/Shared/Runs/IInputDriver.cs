using System.Numerics;
using Engine;

namespace TestSupport;

/// <summary>Sends a script's clicks and keys to the game from outside, instead of feeding them to the engine.</summary>
public interface IInputDriver
{
    /// <param name="place">in pixels from the lower left corner</param>
    void Click(Vector2 place);

    void Tap(Key key);
    void Hold(Key key, bool isDown);
    void Type(string text);
}
