namespace VYRClient;

/// <summary>Tells of a broken data file.</summary>
public class PopUpDataErrorBox : PopUpMessageBox
{
    const string DataErrorPath = "Common/PopUpDataErrorBox";

    public static PopUpDataErrorBox? ErrorDatabaseShow(string fileName, string msg)
    {
        var box = UIManager.Instance.ShowUI<PopUpDataErrorBox>(DataErrorPath);
        if (box == null)
            return null;
        box.SetTitleLabel(fileName);
        box.SetMsgLabel(msg);
        box.SetPopupType(ePopupType.Ok);
        box.SetOkCancelLabel("확인", "");
        return box;
    }
}
