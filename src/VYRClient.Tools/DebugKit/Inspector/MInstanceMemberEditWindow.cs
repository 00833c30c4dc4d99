/*
 * Hosts one edit item in a modal window: Show creates the window and subscribes Close to the
 * item's CloseAction, so the item can end the window without knowing it.
 */
using Engine;

namespace Dowlit;

public class MInstanceMemberEditWindow : MModalWindow
{
    MInstanceMemberEditItem? _item;

    protected override string Title => "Edit Window";
    protected override Rect Area => DowlitSkinManager.FullWindow with { Height = 200 };

    public static MInstanceMemberEditWindow Show(MInstanceMemberEditItem item)
    {
        var window = new SceneObject("[Dowlit MemberEditWindow]").AddComponent<MInstanceMemberEditWindow>();
        window._item = item;
        item.CloseAction += window.Close;
        return window;
    }

    protected override void DrawBody() => _item?.DrawGUI();

    /// <summary>
    /// Unsubscribes, so an item that outlives the window cannot close it again.
    /// </summary>
    protected override void OnDestroyed() => _item?.CloseAction -= Close;
}
