/*
 * Holds one MInstanceMemberContainer for the inspected item, refreshes it each frame and draws it
 * in a scroll view below a header with filter switches. ShowWindow creates a window and sets
 * instanceItem, whose setter builds the title and the container. DrawOpener does the same for an
 * object when its button is pressed. Without a container, the next GUI pass destroys the window's
 * scene object.
 */
using Engine;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>The inspector window: shows one object's members, in front of the log viewer.</summary>
public class MInstanceWindow : Component, IEachFrame, IGuiPass
{
    readonly MDragScroll _drag = new();
    MInstanceMemberContainer? _memberContainer;
    string _title = "";

    /// <summary>The inspected item. Setting it also copies the last item's filter to the new one.</summary>
    public MInstanceItem? instanceItem
    {
        get => _memberContainer?.item;
        set
        {
            if (value is not null)
            {
                // Must run before _memberContainer is replaced, because the instanceItem getter
                // still returns the previous item here. On the first assignment there is none, and
                // the new item keeps its own filter.
                instanceItem?.instanceWindowStyle.Copy(value.instanceWindowStyle);
                // The title is built only here, so a later change of the object's name does not
                // show. An object named Lamp gets "[ Lamp ]" in orange before its type name.
                _title = (value.instance is EngineObject named ? $"<color=orange>[ {named.Name} ]</color> " : "") + value.instanceType.FullName;
            }
            _memberContainer = value is null ? null : new MInstanceMemberContainer(value, 0);
        }
    }

    public static MInstanceWindow ShowWindow(MInstanceItem? item)
    {
        var window = new SceneObject("[Dowlit InstanceWindow]", Scenes.Persistent).AddComponent<MInstanceWindow>();
        window.instanceItem = item;
        return window;
    }

    /// <summary>Draws the eye button, which opens an inspector for an object. True if it was pressed.</summary>
    internal static bool DrawOpener(object instance, float height = 30)
    {
        if (!GrayButton(windowOnTex, 30, height))
            return false;
        ShowWindow(MInstanceItem.CreateWithInstance(instance));
        return true;
    }

    /// <summary>
    /// Does nothing once the item is null; the window then waits for DrawGui to destroy it.
    /// </summary>
    void IEachFrame.EachFrame() => _memberContainer?.Refresh();

    void IGuiPass.DrawGui()
    {
        if (_memberContainer is null)
        {
            Destroy(Object);
            return;
        }
        BeginPass(brightGrayColor);
        Gui.Depth = MViewer.GUIDepth - 100; // in front of the log viewer
        using var area = GuiLayout.Area(FullWindow, Style("Box"));
        DrawHeader(_memberContainer.item);
        using (GuiLayout.ScrollView(ref _drag.Position))
            _memberContainer.DrawGUI();
        // Comes after the scroll view is closed, so that LastRect refers to the view and not to a
        // control inside it.
        _drag.Check(GuiLayout.LastRect);
    }

    void DrawHeader(MInstanceItem item)
    {
        Gui.BackgroundColor = lightGrayColor;
        using var header = GuiLayout.Column(Box);
        // The header box has already been drawn with the lighter colour; this one applies to the
        // controls inside it.
        Gui.BackgroundColor = grayColor;
        using (GuiLayout.Row())
        {
            if (item.objectType == MInstanceItem.ObjectType.CLASS)
                Badge("static", emphasisColor, width: 35, height: 18);
            TitleRow(_title, Object);
        }
        using var switches = GuiLayout.Row();
        GuiLayout.FlexibleSpace();
        Switch(ref item.instanceWindowStyle.visiblePublic, publicFieldIcon);
        Switch(ref item.instanceWindowStyle.visiblePrivate, privateFieldIcon);
        Switch(ref item.instanceWindowStyle.visibleDeclareOnly, "D");
    }

    static void Switch(ref bool isOn, GuiContent content)
    {
        Gui.Color = isOn ? Color.White : darkWhiteColor;
        // The exclusive or flips the setting only in the pass where the button reports a press. As
        // isOn is a reference, this changes the item's style directly.
        isOn ^= GrayButton(content, width: 25, height: 20, ZeroMarginButton);
        Gui.Color = Color.White;
        GuiLayout.Space(1);
    }
}
