/*
 * Draws one inspected item as rows and handles their buttons. DrawGUI shows a page of a
 * collection, or else the components of a scene object followed by fields and properties. An
 * unfolded row has a nested container in _extendItemDic, which draws itself below the row, one
 * level further in. Member values come from the last Refresh, while collection entries are read as
 * they are drawn. Edits go through a separate window.
 */
using System.Collections;
using System.Reflection;
using Engine;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

public partial class MInstanceMemberContainer
{
    const float RowHeight = 28, IndentWidth = 24;
    const int PageLength = 10;

    int _currentPage = 1;

    /// <summary>
    /// For these kinds initData lists no members, because the entries are shown instead.
    /// </summary>
    bool IsCollection => item.currentObjectType is MInstanceItem.ObjectType.ARRAY or MInstanceItem.ObjectType.LIST or MInstanceItem.ObjectType.DICTIONARY;

    /// <summary>Draws the members. False if the object has been destroyed.</summary>
    public bool DrawGUI()
    {
        if (item.isDestroyed)
        {
            GuiLayout.Box("<color=orange>Missing Instance : [Destroyed]</color>", NoneBox);
            return false;
        }
        if (IsCollection)
        {
            // The cast holds for the three kinds: arrays, IList and IDictionary all implement
            // ICollection.
            DrawCollection((ICollection)item.currentInstance!);
            return true;
        }
        if (item.currentInstance is SceneObject sceneObject)
            DrawComponents(sceneObject);
        DrawMembers(MemberTypes.Field, "Fields", headerWidth: 45);
        DrawMembers(MemberTypes.Property, "Properties", headerWidth: 65);
        return true;
    }

    void DrawComponents(SceneObject sceneObject)
    {
        DrawHeader("Components", warnColor, width: 75);
        foreach (var component in sceneObject.Components)
        {
            using (BeginRow())
            {
                if (UnfoldButton(component))
                    _extendItemDic[component] = new MInstanceMemberContainer(MInstanceItem.CreateWithInstance(component), indent + 1);
                Gui.BackgroundColor = grayColor;
                GuiLayout.Box(component.GetType().FullName);
            }
            DrawLine();
            DrawUnfolded(component);
        }
    }

    void DrawMembers(MemberTypes kind, string header, float headerWidth)
    {
        var hasHeader = false;
        foreach (var member in _members)
        {
            if (member.memberType != kind || !IsListed(member))
                continue;
            // Waits for the first listed member, so that an object without fields or properties
            // gets no empty section.
            if (!hasHeader)
                DrawHeader(header, SelectedGreenColor, headerWidth);
            hasHeader = true;
            // The window's switches for public and private members hide rows, but not the header.
            if (!member.isEnable)
                continue;
            using (BeginRow())
                DrawMember(member);
            DrawLine();
            DrawUnfolded(member);
        }
    }

    void DrawMember(InstanceMemberContainerItemData member)
    {
        var isProperty = member.memberType == MemberTypes.Property;
        // Basic values and nulls have nothing to unfold. The gap is as wide as the arrow, which
        // keeps the icons aligned.
        if (member.isBasicType || member.valueObj is null)
            GuiLayout.Space(IndentWidth);
        else if (UnfoldButton(member))
        {
            // The value of a struct is a boxed copy, so its item remembers the member and this
            // container to write changes back. A reference type is changed in place and needs
            // neither.
            var inner = member.isValueType ? MInstanceItem.CreateWithMemberInfo(member.info, item.currentInstance, this)
                : MInstanceItem.CreateWithInstance(member.valueObj);
            _extendItemDic[member] = new MInstanceMemberContainer(inner!, indent + 1);
        }
        var fieldIcon = member.isPublic ? publicFieldIcon : privateFieldIcon;
        GuiLayout.Label(isProperty ? propertyIcon : fieldIcon, NoneBox, width: 20);
        // Refresh doesn't read obsolete members, so their rows end without a value.
        if (member.isObsolete)
        {
            GuiLayout.Label(isProperty ? "[Obsolete] " + member.info.Name : member.info.Name, ObsoleteNameLabel);
            return;
        }
        GuiLayout.Label(member.info.Name, NameLabel, GuiSpan.AtLeast(120));
        GuiLayout.FlexibleSpace();
        // Members of a struct that came from a property without a setter stay read-only, because
        // the changed copy couldn't be written back.
        if (item.isEditable() && member.isBasicType && member.CanWrite)
        {
            if (PenButton(member.valueStr))
                openInstanceMemberEditWindow(new MInstanceMemberInfoEditItem(member.info, this));
        }
        else if (member.valueObj is null)
            Badge(member.valueStr, infoColor);
        else
            GuiLayout.Label(member.valueStr, RightAlignLabelStyle, height: 22);
    }

    void DrawCollection(ICollection collection)
    {
        DrawPager(collection.Count);
        var type = collection.GetType();
        // An array knows its element type. Other collections use their last type argument, which
        // is the value type of a generic dictionary. With neither, the result is null.
        var elementType = type.GetElementType() ?? type.GenericTypeArguments.LastOrDefault();
        // Index of the page's first entry: page 3 starts at (3 - 1) * 10 = 20.
        var index = (_currentPage - 1) * PageLength;
        var dictionary = collection as IDictionary;
        var entries = dictionary is null ? collection : dictionary.Keys;
        foreach (var entry in entries.Cast<object?>().Skip(index).Take(PageLength))
        {
            using (BeginRow())
            {
                // List indices start at 0. Dictionary entries are counted from 1.
                Badge($"[{(dictionary is null ? index : index + 1)}]", SkyColor);
                if (dictionary is not null)
                    GuiLayout.Label(MUtilReflect.TextOf(entry), NameLabel);
                GuiLayout.FlexibleSpace();
                var text = MUtilReflect.TextOf(dictionary is null ? entry : dictionary[entry!]);
                // Basic types get a pen button, but pressing it opens a window only if EditorOf
                // supports the type.
                if (!DowlitEditorHelper.isBasicType(elementType))
                    GuiLayout.Label(text, RightAlignLabelStyle, height: 22);
                else if (PenButton(text) && EditorOf(collection, dictionary is null ? index : entry!, elementType!) is { } editor)
                    openInstanceMemberEditWindow(editor);
            }
            DrawLine();
            index++;
        }
    }

    void DrawPager(int count)
    {
        // Rounds up: 11 entries give (11 + 9) / 10 = 2 pages, 10 give 1, and 0 give 0.
        var pages = (count + PageLength - 1) / PageLength;
        using var row = BeginRow();
        GuiLayout.Label("Count : " + count);
        GuiLayout.FlexibleSpace();
        Gui.BackgroundColor = brightGrayColor;
        // Disabling the button on the first page keeps the page number from falling below 1, which
        // would make the index in DrawCollection negative.
        Gui.Enabled = _currentPage > 1;
        if (GuiLayout.Button(leftArrow))
            _currentPage--;
        Gui.Enabled = true;
        GuiLayout.Label($"{_currentPage}/{pages}");
        Gui.Enabled = _currentPage < pages;
        var rightArrow = extendArrowClose;
        if (GuiLayout.Button(rightArrow))
            _currentPage++;
        Gui.Enabled = true;
    }

    /// <param name="position">an index or a key</param>
    static MInstanceMemberEditItem? EditorOf(ICollection collection, object position, Type type)
    {
        if (type == typeof(string))
            return Create<string>();
        if (type == typeof(int))
            return Create<int>();
        if (type == typeof(float))
            return Create<float>();
        return type == typeof(bool) ? Create<bool>() : null;

        MInstanceMemberEditItem Create<T>()
        {
            if (collection is IDictionary dictionary)
            {
                // The non-generic indexer returns null for a missing key, which would pass as a
                // value if T is string. The getter therefore looks for the key and throws.
                return new MInstanceMemberRefEditItem<T>(() => dictionary.Contains(position) ? (T)dictionary[position]! : throw new KeyNotFoundException(),
                    value => dictionary[position] = value, name: "");
            }
            var list = (IList)collection;
            var index = (int)position;
            return new MInstanceMemberRefEditItem<T>(() => (T)list[index]!, value => list[index] = value, name: "");
        }
    }

    static bool PenButton(string text) => GrayButton(new GuiContent(text, penIcon), width: default, height: 22, RightAlignButtonStyle);

    /// <summary>Draws a row's fold arrow. True if the caller must unfold the row.</summary>
    bool UnfoldButton(object key)
    {
        // Read before the press is handled. Folding happens here, but unfolding is left to the
        // caller, which knows what kind of item the new container needs.
        var isUnfolded = _extendItemDic.ContainsKey(key);
        var isPressed = GuiLayout.Button(isUnfolded ? extendArrowOpen : extendArrowClose, NoneBox, IndentWidth, RowHeight);
        if (isPressed && isUnfolded)
            _extendItemDic.Remove(key);
        return isPressed && !isUnfolded;
    }

    void DrawHeader(string text, Color color, float width)
    {
        using (BeginRow())
            Badge(text, color, width);
    }

    /// <summary>
    /// The caller must dispose the group to end the row. The space follows the start of the row, so
    /// that it indents the contents: level 2 gives 2 * 24 = 48.
    /// </summary>
    GuiLayout.Group BeginRow()
    {
        var row = GuiLayout.Row(NoneBox, height: RowHeight);
        GuiLayout.Space(indent * IndentWidth);
        return row;
    }

    static void DrawLine()
    {
        Gui.BackgroundColor = lightstGrayColor;
        GuiLayout.Box("", Style("Line"), GuiSpan.Fill, 1);
    }

    /// <summary>Draws the members of an object below its row, if the row is unfolded.</summary>
    void DrawUnfolded(object key)
    {
        // A nested container draws its own notice if its object was destroyed, so the result isn't
        // needed here.
        if (_extendItemDic.TryGetValue(key, out var nested))
            nested.DrawGUI();
    }
}
