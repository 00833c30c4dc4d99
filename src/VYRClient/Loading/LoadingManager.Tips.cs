/*
 * Chooses the background picture of the loading screen and the words that go with it. Show picks
 * one random tip from a scene's record, while ShowInTurn loads a folder of pictures and cycles
 * through them in a coroutine. Both end in Set, which changes the background and writes a caption.
 * The buttons only move selectIndex, and the coroutine notices the change and shows the new
 * picture.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Shows pictures on the loading screen, with a caption and a tip.
public partial class LoadingManager
{
    Tips Pictures => field ??= new(this);

    public TextureWidget? backGroundTex;
    public SceneObject? nextTipButton;
    public SceneObject? prevTipButton;

    /// <summary>The name of the place in the picture, and a tip below it.</summary>
    public Label? captionTitle, captionText;

    public void ShowNextTipButton(bool on) => SetActive(nextTipButton, on);
    public void ShowPrevTipButton(bool on) => SetActive(prevTipButton, on);

    [Operation]
    public void OnNextTip() => Pictures.Turn(1);

    [Operation]
    public void OnPrevTip() => Pictures.Turn(-1);

    /// <summary>Shows a random picture and tip of <paramref name="record"/>. Skips pictures that the age rating forbids.</summary>
    public void ShowLoadingTip(LoadingSceneData record) => Pictures.Show(record);

    /// <summary>Shows all pictures for this edition in turn until the loading scene closes.</summary>
    public void ShowDownloadingTip() => Pictures.ShowInTurn();

    [PublicAPI] public void SetLoadingTexture(Texture? picture) => Pictures.Add(picture);
    public void SetTexture(string path) => Pictures.Set(AssetBundleManager.LoadAssetSync<Texture>(path));
    [PublicAPI] public void SetTexture(Texture? picture) => Pictures.Set(picture);

    void ShowCaption(string title, string text)
    {
        SetText(captionTitle, title);
        SetText(captionText, text);
    }

    static void SetActive(SceneObject? target, bool on)
    {
        if (target != null)
            target.SetActive(on);
    }

    /// <summary>Selects the pictures and their captions.</summary>
    sealed class Tips(LoadingManager self)
    {
        const float DownloadTipSeconds = 10;
        const string PicturesPath = "loading", TaiwanEnding = "_tw", AdultMark = "TipAdultOnly", TipKeys = "LoadingTip_", TitleKeys = "LoadingView_";

        readonly List<Texture> tipTextures = [];
        int selectIndex;
        bool randomTip;

        /// <summary>Seconds for each picture. At 0, the player changes pictures with buttons.</summary>
        float showTipTime;
        Coroutine? coShowTip;

        /// <summary>
        /// May leave the valid range: without a timer, CoShowTips calls LimitPage before it uses
        /// the index.
        /// </summary>
        public void Turn(int pages) => selectIndex += pages;

        public void Show(LoadingSceneData record)
        {
            // A record without tips counts as an empty list, and the current picture then stays.
            var tips = (record.GetTips() ?? []).FindAll(IsAllowed);
            if (tips.Count == 0)
                return;
            var tip = tips[ThreadSafeRandom.Instance.Next(tips.Count)];
            self.SetTipText("");
            // Must run before the caption is set below, because Set writes a random tip into
            // captionText. The tip's own text then replaces it, or the random one stays if the tip
            // has none.
            self.SetTexture(tip.texture ?? "");
            // The adult mark stands in the same list as the text keys, so it is removed to keep it
            // from being shown as a text.
            var texts = (tip.tip ?? []).FindAll(static key => key != AdultMark);
            if (self.captionText != null && texts.Count > 0)
                SetText(self.captionText, Localization.Get(texts[ThreadSafeRandom.Instance.Next(texts.Count)])!);
        }

        public void ShowInTurn()
        {
            coShowTip?.Stop();
            randomTip = true; // begins with a random picture
            showTipTime = DownloadTipSeconds;
            coShowTip = self.StartCoroutine(CoLoadTips());
        }

        public void Add(Texture? picture)
        {
            // Keeps a picture only if its ending matches the edition: "a_tw" is kept when IsTaiwan
            // is true and dropped when it is false, and "a" the other way round.
            if (picture != null && picture.Name.EndsWith(TaiwanEnding, StringComparison.OrdinalIgnoreCase) == GameConfig.IsTaiwan)
                tipTextures.Add(picture);
        }

        public void Set(Texture? picture)
        {
            if (picture == null || self.backGroundTex == null)
                return;
            self.backGroundTex.MainTexture = picture;
            // Keys are in lower case after the prefix: a picture named "Castle" looks up
            // "LoadingView_castle". Without such a key, the title is empty.
            var title = TitleKeys + picture.Name.ToLowerInvariant();
            self.ShowCaption(Localization.Has(title) ? Localization.Get(title)! : "", AnyTip());
        }

        IEnumerator CoLoadTips()
        {
            // Empties the list so that a repeated run does not hold each picture twice.
            tipTextures.Clear();
            // Add receives the loaded pictures and filters them by edition, so the list can be
            // empty even if the folder is not.
            yield return AssetBundleManager.CoLoadAssetAll<Texture>(PicturesPath, Add);
            if (tipTextures.Count == 0)
                yield break;
            // Passes a copy, so that later changes to tipTextures cannot make selectIndex invalid
            // for the running loop.
            self.StartCoroutine(CoShowTips([.. tipTextures]));
        }

        IEnumerator CoShowTips(Texture[] pictures)
        {
            selectIndex = randomTip ? ThreadSafeRandom.Instance.Next(pictures.Length) : 0;
            // No valid index is -1, so the first picture appears without waiting.
            var shown = -1;
            while (true)
            {
                // Waits until a button or the timer has changed the index. With a single picture
                // the timer gives 0 again, so the loop rests here.
                while (shown == selectIndex)
                    yield return null;
                var isTimed = showTipTime != 0;
                if (isTimed)
                {
                    self.ShowNextTipButton(false);
                    self.ShowPrevTipButton(false);
                }
                else
                    LimitPage(last: pictures.Length - 1);
                shown = selectIndex;
                Set(pictures[shown]);
                if (isTimed)
                {
                    yield return Waiters.Seconds(showTipTime);
                    // Wraps around: of three pictures, index 2 is followed by 0.
                    selectIndex = (selectIndex + 1) % pictures.Length;
                }
            }
        }

        /// <summary>Keeps selectIndex between 0 and <paramref name="last"/>, and updates the next and previous buttons.</summary>
        void LimitPage(int last)
        {
            // With last = 4, an index of 5 becomes 4, which hides the next button and shows the
            // previous one.
            selectIndex = Math.Clamp(selectIndex, 0, last);
            self.ShowNextTipButton(selectIndex < last);
            self.ShowPrevTipButton(selectIndex > 0);
        }

        static bool IsAllowed(LoadingSceneTip tip)
        {
            var isForAdults = tip.tip is not null && tip.tip.Contains(AdultMark);
            // Refuses a tip only if the edition is limited to age 15 and the tip has the adult
            // mark.
            return !GameConfig.IsAge15 || !isForAdults;
        }

        static string AnyTip()
        {
            // Searches the keys again on each call, so texts that were loaded in the meantime take
            // part.
            var keys = Localization.Keys.Where(static key => key.StartsWith(TipKeys, StringComparison.Ordinal)).ToArray();
            return keys.Length > 0 ? Localization.Get(keys[ThreadSafeRandom.Instance.Next(keys.Length)])! : "";
        }
    }
}
