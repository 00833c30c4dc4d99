/*
 * Shows number, title, description, state and rewards of the main quest selected in the list. The
 * tab view calls Open after a selection and again after each progress update, and Close when no
 * visible card is selected. The frame keeps no quest of its own: each Open reads everything from
 * the card, so the card needs Init and SetProgress first.
 */
using VYRShareLib;

namespace VYRClient;

public partial class WindowQuest
{
    public partial class WindowQuest_MainQuestTabView
    {
        /// <summary>The selected quest's details, beside the list.</summary>
        sealed class QuestInfoFrame(WindowQuest window)
        {
            enum QuestState { None, Progress, Complete }

            const string BaseUIKey = "mainQuest_questInfoFrame", QuestNumberUIKey = "mainQuest_info_questNum_lbl";
            const string QuestTitleUIKey = "mainQuest_info_questTitle", QuestDescUIKey = "mainQuest_info_questDesc";
            const string QuestRewardExpUIKey = "mainQuest_info_rewardExp", QuestRewardGoldUIKey = "mainQuest_info_rewardGold";
            const int MaxRewardItemSlot = 4;

            /// <summary>
            /// Slot keys count from 1, so index 0 is mainQuest_rewarditem1 and index 3 is
            /// mainQuest_rewarditem4.
            /// </summary>
            readonly QuestRewardSlot[] _itemCards =
                [.. Enumerable.Range(1, MaxRewardItemSlot).Select(n => new QuestRewardSlot(window, $"mainQuest_rewarditem{n}", $"mainQuest_rewarditem{n}_effect"))];

            public void Open(ListCardQuestMain card)
            {
                window.SetVisible(BaseUIKey, true);
                window.SetLabel(QuestNumberUIKey, $"{card.questNumber}");
                SetQuestState(GetQuestState(card));
                SetQuestData(card.questData!);
            }

            public void Close() => window.SetVisible(BaseUIKey, false);

            static QuestState GetQuestState(ListCardQuestMain card) =>
                card.GetProgressType() == ListCardQuestMain.ProgressType.Complete ? QuestState.Complete : QuestState.Progress;

            void SetQuestState(QuestState state)
            {
                window.SetVisible("mainQuest_info_state_progress", state == QuestState.Progress);
                window.SetVisible("mainQuest_info_state_complete", state == QuestState.Complete);
            }

            /// <summary>
            /// The row is the quest's first step, as stored by the card's Init, so texts and
            /// rewards are those of that step and not of the current objective.
            /// </summary>
            void SetQuestData(QuestData row)
            {
                window.SetLabel(QuestTitleUIKey, row.questName, localize: true);
                window.SetLabel(QuestDescUIKey, row.questDesc, localize: true);
                SetQuestReward(row);
            }

            void SetQuestReward(QuestData row)
            {
                List<QuestManager.ItemDataCountPair> items = [];
                // Gold and experience come back apart from the items, because they have labels of
                // their own and take no slot.
                QuestManager.GetPlainReward(row, out var gold, out var exp, items);
                window.SetLabel(QuestRewardGoldUIKey, gold.ToStringCurrency());
                window.SetLabel(QuestRewardExpUIKey, exp.ToStringCurrency());
                // Runs over all slots, not over the items, so that slots left from the previous
                // quest are overwritten. With two items, slots 3 and 4 receive the default value;
                // items after the fourth are not shown.
                for (var i = 0; i < _itemCards.Length; i++)
                    _itemCards[i].Show(items.ElementAtOrDefault(i), glows: true);
            }
        }
    }
}
