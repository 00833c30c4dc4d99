/*
 * Runs a paged guild search: the input field's text goes out as a request, and the result fills a
 * grid of cards. OnUIEvent lets a click through only after checking the key, the name, the page
 * and the cooldown, then sends it. OnGuildRelationSearch takes a result, stores the page state and
 * redraws through UpdateSearchResult, which reads only the stored fields. Close resets the text,
 * the cards and the pages before it hides the view.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class WindowGuildManage
{
    public partial class GuildRelationshipView
    {
        /// <summary>Searches guilds by name, and shows the result in pages.</summary>
        public class SearchView : IView
        {
            const string SearchStringLabelUIKey = "guildRelationship_searchStringLabel", SearchBtnUIKey = "guildRelationship_searchBtn";
            const string SearchPagePrevUIKey = "guildRelationship_searchView_searchPage_prev", SearchPageNextUIKey = "guildRelationship_searchView_searchPage_next";

            readonly UIBase _parentUI;
            readonly string _baseUIKey;
            readonly InputField _input;
            readonly List<GuildManager.GuildInfo> _resultGuildInfos = [];
            readonly UIManager.Cooltime _btnCooltime = new();
            short _totalPage, _currentPage;

            public SearchView(UIBase parentUI, string baseUIKey)
            {
                _parentUI = parentUI;
                _baseUIKey = baseUIKey;
                _input = parentUI.GetUIEventObjectMust<Transform>(SearchStringLabelUIKey).Parent!.GetComponent<InputField>()!;
                // Submitting the text counts as a click on the search button, so it passes the
                // same checks and cooldown.
                _input.Submitted.Add(() => OnUIEvent(SearchBtnUIKey, UIEventType.Click));
            }

            public void Open()
            {
                _parentUI.SetVisible(_baseUIKey, true);
                UpdateSearchResult();
            }

            public void Close()
            {
                ResetSearchResult();
                _parentUI.SetVisible(_baseUIKey, false);
            }

            public void OnUIEvent(string key, UIEventType type)
            {
                if (type != UIEventType.Click || key is not (SearchBtnUIKey or SearchPagePrevUIKey or SearchPageNextUIKey))
                    return;
                if (!Checks.PassesOrToasts(WindowGuildJoin.CheckSearchName(_input.Value, out var why), why))
                    return;
                var page = key switch
                {
                    SearchPagePrevUIKey => _currentPage - 1,
                    SearchPageNextUIKey => _currentPage + 1,
                    _ => 1,
                };
                var isPage = page >= 1 && page <= _totalPage;
                // The search button skips the range check, because _totalPage is 0 before the
                // first result and page 1 would fail. With 3 pages, "next" on page 3 gives 4 and
                // stops here, as does "previous" on page 1 with 0.
                if (key != SearchBtnUIKey && !isPage)
                    return;
                // Tried last, so that a click rejected above does not use up the cooldown.
                if (!_btnCooltime.TryStart())
                    return;
                _currentPage = (short)page;
                // Searches for the input field's current text, also after a click on a page button.
                ZonePacketHandler.SendGuildSearch(_input.Value, page, GuildManager.GuildSearchMode.RelationSearch);
            }

            public void OnGuildRelationSearch(short totalPage, List<GuildSimple> guildSimpleList)
            {
                _totalPage = totalPage;
                // A new search can have fewer pages: page 5 of a result with 3 pages becomes 3,
                // and an empty result gives 0.
                _currentPage = Math.Min(_currentPage, totalPage);
                _resultGuildInfos.Clear();
                // Leaves out the player's own guild, so the grid can hold fewer cards than the
                // list has guilds. Without an own guild the id compares with null, and every guild
                // stays.
                _resultGuildInfos.AddRange(guildSimpleList.Where(guild => guild.id != Guilds.MyGuild?.id).Select(guild => new GuildManager.GuildInfo(guild)));
                UpdateSearchResult();
            }

            void ResetSearchResult()
            {
                ResetSearchStringLabel();
                // Takes the path of an empty result, which also sets the current page to 0 and
                // hides the page buttons.
                OnGuildRelationSearch(totalPage: 0, []);
            }

            void ResetSearchStringLabel() => _input.Value = "";

            void ShowSearchPageGroup(bool isShow) => _parentUI.SetVisible("guildRelationship_searchView_searchPageGroup", isShow);

            void SetSearchPageLabel(int currentPageNo, int maxPageNo) =>
                _parentUI.SetLabel("guildRelationship_searchView_searchPage_pageLabel", $"{currentPageNo}/{maxPageNo}");

            void UpdateSearchResult()
            {
                _parentUI.FillFromTop("guildRelationship_searchView_grid", _resultGuildInfos,
                    grid => CardGrid.Show<CardGuildRelationshipSearch>(grid), (card, guild) => card.Set(guild));
                _parentUI.SetVisible("obj_noResults", _resultGuildInfos.Count == 0);
                ShowSearchPageGroup(_totalPage > 0);
                SetSearchPageLabel(_currentPage, _totalPage);
            }
        }
    }
}
