using Engine;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>Edits an element of a collection. After the first failed access, the element is shown as missing.</summary>
public class MInstanceMemberRefEditItem<T>(Func<T> getter, Action<T> setter, string name) : MInstanceMemberEditItem(ItemType.INSTANCE, typeof(T))
{
    bool _isMissing;

    public T? Value
    {
        get
        {
            T? value = default;
            AccessOrMarkMissing(() => value = getter());
            return value;
        }
        set => AccessOrMarkMissing(() => setter(value!));
    }

    public override void DrawGUI()
    {
        // Reading Value sets _isMissing if the element does not exist any more.
        var value = Value;
        if (_isMissing)
        {
            GuiLayout.Box("<color=orange>Missing Object</color>", NoneBox);
            return;
        }
        DrawFact("Member Name : ", name);
        DrawFact("Member Type : ", typeof(T).FullName!, SelectedGreenColor);
        DrawValue(value is null ? "" : MUtilReflect.TextOf(value));
    }

    protected override void Write(object? value) => Value = (T?)value;

    void AccessOrMarkMissing(Action access)
    {
        try
        {
            access();
        }
        catch (Exception)
        {
            // The exception for a missing element depends on the collection.
            _isMissing = true;
        }
    }
}
