using Engine;

namespace VYRClient;

/// <summary>One line of what a new level has brought.</summary>
public class ListCardLevelUpState : UIVYRWidget
{
    static readonly string[] Columns = ["lbl_msg", "lbl_msg2", "lbl_msg3"];

    PopupLevelupState.stLevelUpState _levelupState;

    public PopupLevelupState.stLevelUpState levelupState
    {
        get => _levelupState;
        set
        {
            _levelupState = value;
            SetLabel("lbl_title", value.title);
            var lines = value.msg.Split('\n');
            var rows = (lines.Length + Columns.Length - 1) / Columns.Length;
            for (var i = 0; i < Columns.Length; i++)
                SetLabel(Columns[i], string.Join('\n', lines.Skip(i * rows).Take(rows)));
        }
    }

    public static ListCardLevelUpState CreateCard(SceneObject parent) => CardGrid.Show<ListCardLevelUpState>(parent);
}
