/*
 * Copies a reward's title and message into two labels whenever levelupState is set;
 * PopupLevelupState creates these cards and fills one for each entry in its list.
 */
using Engine;

namespace VYRClient;

/// <summary>One line in the list of level-up rewards.</summary>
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
            SetLabel("lbl_msg", value.msg);
        }
    }

    public static ListCardLevelUpState CreateCard(SceneObject parent) => CardGrid.Show<ListCardLevelUpState>(parent);
}
