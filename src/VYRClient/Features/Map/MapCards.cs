using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What the windows with a map share.</summary>
static class MapCards
{
    /// <summary>Makes a card and shows it in the middle of its parent, in front of it.</summary>
    public static T? Create<T>(string path, Transform parent) where T : UIBase, new()
    {
        if (UIManager.Instance.CreateUI<T>(path) is var card && card == null)
            return null;
        UIBase.AddChild<T>(parent.Object, card.Object);
        card.Transform.LocalPosition = Vector3.Zero;
        card.Show();
        return card;
    }

    public static void CloseBars(int windowId)
    {
        if (UIManager.Instance.GetUI(PopupMenuSide.Path) is PopupMenuSide side)
            side.HideUI();
        PopupTopbar.HideTopBar(windowId);
    }
}
