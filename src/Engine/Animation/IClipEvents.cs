/*
 * Receives a clip event's name and argument, which ClipReader leaves empty if unwritten.
 */
namespace Engine;

public interface IClipEvents
{
    void OnClipEvent(string name, string argument);
}
