using Engine;

namespace VYRClient;

/// <summary>One line of what a new level has brought.</summary>
public class ListCardLevelUpState : UIVYRWidget
{
    PopupLevelupState.stLevelUpState _levelupState;

    public PopupLevelupState.stLevelUpState levelupState
    {
        get => _levelupState;
        set
        {
            _levelupState = value;
            SetLabel("lbl_title", value.title);
            var lines = value.msg.Split('\n');
            var inFirstColumn = (lines.Length + 1) / 2;
            SetLabel("lbl_msg", string.Join('\n', lines[..inFirstColumn]));
            SetLabel("lbl_msg2", string.Join('\n', lines[inFirstColumn..]));
        }
    }

    public static ListCardLevelUpState CreateCard(SceneObject parent) => CardGrid.Show<ListCardLevelUpState>(parent);
}
