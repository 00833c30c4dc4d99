/*
 * Shows the facts of one reflected member and leaves the editing to the base class. The value is
 * read again on each draw, so the label follows the live object, while a changed value goes back
 * through the container's setValue.
 */
using System.Reflection;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>Edits a field or property of an inspected object.</summary>
public class MInstanceMemberInfoEditItem(MemberInfo memberInfo, MInstanceMemberContainer instanceMemberContainer)
    : MInstanceMemberEditItem(ItemType.MEMBER_INFO, MUtilReflect.TypeOf(memberInfo))
{
    public override void DrawGUI()
    {
        DrawFact("Member Name : ", memberInfo.Name);
        DrawFact("Member Type : ", memberInfo.MemberType.ToString(), SelectedGreenColor);
        DrawFact("Reflected Type : ", memberInfo.ReflectedType?.FullName ?? "", infoColor);
        instanceMemberContainer.item.UpdateInstance();
        var text = MUtilReflect.Read(memberInfo, instanceMemberContainer.item.currentInstance, out var value);
        // A null value is edited as empty text, not as the text that Read returned.
        DrawValue(value is null ? "" : text);
    }

    protected override void Write(object? value) => instanceMemberContainer.setValue(memberInfo, value);
}
