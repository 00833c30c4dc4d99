using Engine;

namespace Showcase;

sealed class Greeting : Component, IGuiPass
{
    public void DrawGui() =>
        Gui.Label(new Rect(0, Screen.Height - 104, Screen.Width, 60), "어서 오세요  ·  Welcome  ·  欢迎光临", new Color(0.94f, 0.87f, 0.69f), 44);
}
