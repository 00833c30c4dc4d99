/*
 * Starts the loading scene with a small text table in place of the game's own and waits until its
 * languages are known. The setting stored by the previous start decides the language, if the table
 * has it.
 */
using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Checks the language in which the game starts before it has downloaded any files.</summary>
public sealed class LanguageTests : LoadingGame
{
    const string Texts = "KEY,한국어,English,中文\nLoadingTip_1_1,가,a,中\nUITitle_MsgGameLoadingTxt37,나,b,文\n";

    readonly InMemoryAssets _texts = new();

    public LanguageTests()
    {
        _texts.Add("Localization", Texts);
        Engine.Assets.AddSource(_texts);
    }

    public override void Dispose()
    {
        Engine.Assets.RemoveSource(_texts);
        Localization.Clear();
        // Later tests need the game's own texts again.
        LooseContent.LoadTexts(LooseContent.Find()!);
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// With no stored choice, or one that is not in the table's header, the first language column
    /// wins.
    /// </summary>
    [Theory]
    [InlineData(null, "한국어")]
    [InlineData("中文", "中文")]
    [InlineData("Elvish", "한국어")]
    public void The_game_starts_in_the_language_that_was_chosen(string? chosen, string language)
    {
        if (chosen is not null)
            StoredSettings.Set(LoadingManager.LanguageSetting, chosen);
        Localization.Clear();
        Scenes.LoadAsync(SceneLoader.cstrLoadingSceneName, additive: false);
        Until(() => Localization.Languages.Count > 0, 5);
        Assert.Equal(language, Localization.Language);
    }
}
