using Engine;

namespace VYRClient;

/// <summary>A column of buttons on the left edge of a sample's scene.</summary>
public sealed class ButtonColumn : Component, IGuiPass
{
    public List<(string Text, Action Act)> Buttons { get; } = [];

    public void DrawGui()
    {
        for (var i = 0; i < Buttons.Count; i++)
        {
            if (Gui.Button(new Rect(16, 96 + i * 48, 200, 40), Buttons[i].Text))
                Buttons[i].Act();
        }
    }
}
