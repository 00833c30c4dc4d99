/*
 * Runs the guild window's page for relations, with one view for each of the tabs Alliance, Hostile
 * and Search. Init must come first: it creates the views and the tab buttons, then selects a tab.
 * A selection goes through the radio group to SetView, which records the tab, opens its view and
 * closes the others. Opening the alliance or hostile view fills its cards again from GuildManager,
 * so UpdateView also serves to refresh the page after a change.
 */
using VYRShareLib;

namespace VYRClient;

public partial class WindowGuildManage
{
    /// <summary>The page of allied and hostile guilds, where the master can also search for guilds.</summary>
    public partial class GuildRelationshipView(WindowGuildManage parent)
    {
        public enum TabBtnID { Alliance, Hostile, Search }

        readonly WindowGuildManage _parent = parent;
        readonly Dictionary<TabBtnID, IView> _views = [];
        RadioBtnGroup _radioBtnGroup;
        TabBtnID _currentTabBtnID;

        public interface IView
        {
            void Open();
            void Close();
            void OnUIEvent(string key, UIEventType type);
        }

        /// <summary>Whether the next update selects the first tab.</summary>
        public bool IsOnOpenWindow { get; set; } = true;

        public void Init()
        {
            // The views come first, because the radio group below takes its tabs from their keys
            // and UpdateView opens one of them.
            _views[TabBtnID.Alliance] = new AllianceView(_parent, "guildRelationship_allianceView", UpdateAllianceCards);
            _views[TabBtnID.Hostile] = new HostileView(_parent, "guildRelationship_hostileView", UpdateHostileCards);
            _views[TabBtnID.Search] = new SearchView(_parent, "guildRelationship_searchView");
            _radioBtnGroup = new(_views.Keys.ToDictionary(tab => (int)tab, tab =>
            {
                // The Search tab, for example, uses guildRelationship_tabBtn_search_active and the
                // same key with _inactive.
                var key = $"guildRelationship_tabBtn_{tab.ToString().ToLowerInvariant()}";
                return new RadioBtn(new Btn(_parent, key + "_active", key + "_inactive"), () => SetView(tab), onTakeOff: null);
            }));
            UpdateView(isForceDefaultView: IsOnOpenWindow);
        }

        /// <summary>
        /// Returns null before Init. A type that does not match the tab's view makes the cast
        /// throw.
        /// </summary>
        public T? GetView<T>(TabBtnID tabBtnID) where T : class, IView => (T?)_views.GetValueOrDefault(tabBtnID);

        public void UpdateView(bool isForceDefaultView)
        {
            _radioBtnGroup.SetVisibleRadioBtn((int)TabBtnID.Search, Guilds.IsMaster());
            // A player who is no longer guild master cannot stay on the Search tab, whose button
            // has just been hidden, and returns to Alliance.
            var hasLostSearchTab = _currentTabBtnID == TabBtnID.Search && !Guilds.IsMaster();
            // TakeOn selects the tab, which also opens its view.
            _radioBtnGroup.TakeOn((int)(isForceDefaultView || hasLostSearchTab ? TabBtnID.Alliance : _currentTabBtnID));
            IsOnOpenWindow = false; // later updates keep the selected tab
        }

        public void SetView(TabBtnID viewID)
        {
            _currentTabBtnID = viewID;
            foreach (var (tab, view) in _views)
            {
                if (tab == viewID)
                    view.Open();
                else
                    view.Close();
            }
        }

        public void OnUIEvent(string key, UIEventType type)
        {
            // The group goes first, because a click on a tab may change the current one. The next
            // line then passes the event to the view selected by now.
            _radioBtnGroup.OnUIEvent(key, type);
            _views[_currentTabBtnID].OnUIEvent(key, type);
        }

        /// <summary>
        /// Closing one view is enough, since SetView has closed the others. The selected tab is
        /// kept for the next update.
        /// </summary>
        public void OnInactive() => _views[_currentTabBtnID].Close();

        public void OnGuildRelationSearch(short totalPage, List<GuildSimple> guildSimpleList) =>
            GetView<SearchView>(TabBtnID.Search)!.OnGuildRelationSearch(totalPage, guildSimpleList);

        /// <summary>Shows a card for each allied guild and for each free slot.</summary>
        public void UpdateAllianceCards()
        {
            var allies = Guilds.allianceGuildInfos;
            var most = GuildManager.MaxAllianceGuildCount;
            // A maximum of 4 with 2 allies gives 4 slots, and 5 allies would give 5, so no ally is
            // left out. A maximum below 2 shows no cards at all.
            var slotCount = most < 2 ? 0 : Math.Max(most, allies.Count);
            // Positions past the last ally give null, which stands for a free slot below.
            var slots = Enumerable.Range(0, slotCount).Select(allies.ElementAtOrDefault).ToList();
            _parent.FillFromTop("guildRelationship_allianceView_grid", slots,
                grid => CardGrid.Show<ListCardGuildManageAlliance>(grid), (card, ally) =>
                {
                    if (ally is null)
                        card.SetNoneState();
                    else
                        card.SetExistState(ally);
                });
        }

        public void UpdateHostileCards() => _parent.FillFromTop("guildRelationship_hostileView_grid", Guilds.hostileGuildInfos,
            grid => CardGrid.Show<CardGuildRelationshipHostile>(grid), (card, enemy) => card.Set(enemy));

        public class AllianceView(UIBase parentUI, string baseUIKey, Action onOpen) : IView
        {
            readonly Action _onOpen = onOpen;

            /// <summary>
            /// Lets derived views use the parent that this class holds, so they need not capture
            /// their own constructor parameter.
            /// </summary>
            protected UIBase _parentUI => parentUI;

            public virtual void Open()
            {
                // The view becomes visible before the callback fills its cards.
                parentUI.SetVisible(baseUIKey, true);
                _onOpen();
            }

            public void Close() => parentUI.SetVisible(baseUIKey, false);
            public void OnUIEvent(string key, UIEventType type) { }
        }

        public class HostileView(UIBase parentUI, string baseUIKey, Action onOpen) : AllianceView(parentUI, baseUIKey, onOpen)
        {
            public override void Open()
            {
                // The base class shows the view and fills the cards. The count, the maximum and
                // the note for an empty list are not part of that, so they follow here.
                base.Open();
                UpdateHostileGuildCountLabel();
            }

            void UpdateHostileGuildCountLabel()
            {
                _parentUI.SetLabel("guildRelationship_hostileView_hostileNum", $"{Guilds.hostileGuildIDs.Count}");
                _parentUI.SetLabel("guildRelationship_hostileView_hostileMaxNum", $"/{GuildManager.MaxHostileGuildCount}");
                _parentUI.SetVisible("obj_noEnemies", Guilds.hostileGuildIDs.Count == 0);
            }
        }
    }
}
