using VYRShareLib;

namespace VYRClient;

public partial class WindowQuest
{
    /// <summary>Controls one page of the journal. The page finds its UI elements by key in <paramref name="parentWindow"/>.</summary>
    public abstract class TabView(WindowQuest parentWindow)
    {
        protected readonly WindowQuest _parentWindow = parentWindow;

        /// <summary>Key of the UI object that contains the page.</summary>
        public abstract string baseUIKey { get; }

        public void Init() => OnInit();
        public bool IsShow() => _parentWindow.GetVisible(baseUIKey);

        public void Open(bool isOpen)
        {
            _parentWindow.SetVisible(baseUIKey, isOpen);
            OnOpen(isOpen);
        }

        /// <param name="questIDList">ids of the quests that have changed, or null to update the page unconditionally</param>
        public void UpdateQuest(List<int>? questIDList)
        {
            if (questIDList is not null && !IsNeedUpdate(questIDList))
                return;
            OnPreUpdateQuest();
            OnUpdateQuest();
        }

        public abstract void OnInit();
        public virtual void OnEnableWindow() { }
        public virtual void OnDisableWindow() { }

        public virtual bool IsNeedUpdate(List<int> questIDList) =>
            questIDList.Exists(id => DataManager.Instance.GetQuestData(id) is { } row && IsQuestCategoryForUpdateQuest(row.questCategory));

        public virtual void OnPreUpdateQuest() { }
        public abstract bool IsQuestCategoryForUpdateQuest(eQuestCategory category);
        public abstract void OnUpdateQuest();

        /// <summary>Runs for every click in the window, also while another page is shown.</summary>
        public virtual void OnUIEvent(string key) { }

        public abstract void OnOpen(bool isOpen);
    }
}
