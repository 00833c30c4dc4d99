namespace VYRClient;

/// <summary>Sets up the buttons of confirmation popups: OK alone, or OK and Cancel.</summary>
static class OkCancelRow
{
    public static void Show(UIBase box, bool withCancel)
    {
        box.SetVisible("go_Ok", !withCancel);
        box.SetVisible("go_OkCancel", withCancel);
    }

    /// <summary>Sets the displayed texts of the buttons. The parameters are not text keys.</summary>
    public static void SetLabels(UIBase box, bool withCancel, string? labelOk, string? labelCancel)
    {
        box.SetLabel(withCancel ? "la_Ok2" : "la_Ok", labelOk);
        if (withCancel)
            box.SetLabel("la_Cancel2", labelCancel);
    }
}
