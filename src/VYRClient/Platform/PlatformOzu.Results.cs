/*
 * Receives the account service's events for the requests that pass this object as listener.
 * OnResult sorts each result by its request tag, stores the session, ids and message, and finally
 * clears the flag that PlatformManager.WaitRequest polls. The player's ids also go to the
 * third-party services. Banner events run a callback once, the ending banner can quit the game,
 * and closing the offer wall makes the manager ask the server about completed tasks.
 */
using System.Text.Json.Nodes;
using Engine;

namespace VYRClient;

public sealed partial class PlatformOzu :
    IQWListener, IQWBannerListener, IQWEndingBannerListener, IQWRecvNotificationListener, IQWPlateListener, IQWOnCloseListener
{
    const string OfferwallScreen = "offerwall";
    const int PushCohort = 5;

    public void OnResult(QWResult result)
    {
        var manager = PlatformManager.Instance;
        // Ignores results that arrive after the manager was destroyed.
        if (manager == null)
            return;
        var code = result.errorCode;
        var hasFailed = code != 0;
        var isAuthCrash = hasFailed && IsAuthCrashError(code);
        // Logs before the handlers run, so the reply is recorded even when its tag has no case
        // below.
        manager.PrintLog((QWErrorCode)code + WithoutSecrets(result.resultJson));
        switch ((QWRequestTypeTag)result.requestTag)
        {
            case QWRequestTypeTag.QWRequestTypeUnregisterSVC:
                // Unregistering ends the account, so a success is reported like an invalid
                // session. Other errors leave the session alone.
                if (!hasFailed || isAuthCrash)
                    manager.AuthCrash();
                break;
            case QWRequestTypeTag.QWRequestTypeGetUserInfo:
                TakeUserInfo(result, manager);
                break;
            case QWRequestTypeTag.QWRequestTypeEnterOzu:
                if (isAuthCrash)
                    manager.AuthCrash();
                break;
            case QWRequestTypeTag.QWRequestTypeGetPromotion:
                // Second step of ShowPromotion: the promotion has been fetched and can now be
                // shown under the remembered id. The waiting request ends with this result, not
                // when the player closes the promotion.
                if (!hasFailed)
                    Account.ShowPromotion(_requestedPromotion, this);
                break;
            case QWRequestTypeTag.QWRequestTypeSetupSecondPassword or QWRequestTypeTag.QWRequestTypeVerifySecondPassword:
                // Hands the status to the request's callback as text, since the callback takes
                // only a code and a string.
                if (!hasFailed)
                    _msg = result.GetInt("authStatus").ToString();
                break;
            case QWRequestTypeTag.QWRequestTypeLogin or QWRequestTypeTag.QWRequestTypeLoginWithTwitter
                or QWRequestTypeTag.QWRequestTypeLoginWithGPlus or QWRequestTypeTag.QWRequestTypeLoginWithFB
                or QWRequestTypeTag.QWRequestTypeLoginWithGuest:
                TakeLogin(result, manager);
                break;
            case QWRequestTypeTag.ConnectGamePlatform or QWRequestTypeTag.LogoutGamePlatform:
                RefreshOptions();
                break;
        }
        // Runs for all tags, including those without a case above.
        OnActionPerformedResult(result);
        _errorCode = code;
        // Clears the flag last. WaitRequest reads the code and message once it is down, so both
        // must be in place by then.
        _requestRunning = false;
    }

    /// <summary>
    /// Stores the session of a successful login and reports the player to the push and third-party
    /// services. After a failure the earlier token and serial number stay as they were.
    /// </summary>
    void TakeLogin(QWResult result, PlatformManager manager)
    {
        var code = result.errorCode;
        // The account is being withdrawn, so this asks the service to restore it. The login itself
        // still ends with this error code.
        if (code == (int)QWErrorCode.CODE_WITHDRAWAL_PROCESSING_BY_THE_USER)
            Account.RecoverUser(this);
        if (code == 0)
        {
            _sessionToken = result.GetText("qwToken");
            _qwsn = result.GetText("qwSN"); // "qwsn" in the user info
            // Stores the serial number as the message, which the login screen uses as the login id.
            _msg = _qwsn;
            Account.pushInit(this, _GCM_SENDER_ID);
            manager.SetUserIDToThirdParty_QWSN(_qwsn);
            manager.EventTracking(ThirdPartySymbols._FUNNEL_03_QWSNComplete);
            manager.PrintLog((QWXLoginResultType)result.GetInt("loginResultType") == QWXLoginResultType.Change
                ? "PlatformOzu :: Login success. QWSN Changed"
                : "PlatformOzu :: Login success. QWSN Link");
        }
        // Stores the login's error code, so that GetInitializeResult returns it instead of the start-up's code.
        manager.SetInitReault(code);
    }

    /// <summary>
    /// Also fills _qwaCode, which a login does not. It leaves the start-up result alone:
    /// RequestUserInfoforInit stores that itself, and a later refresh must not change it.
    /// </summary>
    void TakeUserInfo(QWResult result, PlatformManager manager)
    {
        if (result.errorCode == 0)
        {
            _sessionToken = result.GetText("qwToken");
            _qwsn = result.GetText("qwsn");
            // Stores the serial number as the message, which the login screen uses as the login id.
            _msg = _qwsn;
            _qwaCode = result.GetText("qwaCode");
            manager.SetUserIDToThirdParty_QWSN(_qwsn);
            manager.SetUserIDToThirdParty_QWA(_qwaCode);
        }
        else if (IsAuthCrashError(result.errorCode))
        {
            manager.AuthCrash();
        }
    }

    /// <summary>Returns a reply for the log, without the login token.</summary>
    static string WithoutSecrets(JsonObject json)
    {
        // Most replies carry no token and need no copy. The token is looked for directly inside
        // "result".
        if (json["result"] is not JsonObject values || !values.ContainsKey("qwToken"))
            return json.ToJsonString();
        // Masks a clone, because OnResult logs the reply before TakeLogin or TakeUserInfo reads
        // the real token from it.
        var copy = (JsonObject)json.DeepClone();
        copy["result"]!["qwToken"] = "***";
        return copy.ToJsonString();
    }

    public void OnBannerClick(string landInfo) => EndBanner();
    public void OnBannerFailed(QWResult result) => EndBanner();
    public void OnBannerDismiss() => EndBanner();

    /// <summary>Runs the banner's callback once, at the banner's first event.</summary>
    void EndBanner()
    {
        var callback = _bannerCallback;
        // Clears _bannerCallback before the call, because the callback may show the next banner.
        _bannerCallback = null;
        callback?.Invoke();
    }

    public void OnEndingBannerClick(string landInfo) { }
    /// <summary>
    /// If the dialog can't be shown, the player has no way to confirm, so the game quits at once. A
    /// click or a dismissal leaves it running.
    /// </summary>
    public void OnEndingBannerFailed(QWResult result) => App.Quit();
    public void OnEndingBannerDismiss() { }
    public void OnEndingBannerExit() => App.Quit();
    public void OnRecvNotification(JsonObject notification) { }

    /// <summary>Sends the player's choice about push notifications to the offer wall. Ignores other results.</summary>
    public void OnActionPerformedResult(QWResult result)
    {
        var tag = (QWRequestTypeTag)result.requestTag;
        var isPushChoice = tag is QWRequestTypeTag.QWRequestTypeOnPush or QWRequestTypeTag.QWRequestTypeOffPush;
        if (result.errorCode != 0 || !isPushChoice)
            return;
        // Cohort variables belong to ThirdPartyPlugins, so with another handler the choice is not
        // sent. Switching push on sends "agree", switching it off "disagree".
        if (PlatformManager.Instance.ThirdPartyHandler is ThirdPartyPlugins plugins)
            plugins.SetCohortVariable(PushCohort, tag == QWRequestTypeTag.QWRequestTypeOnPush ? "agree" : "disagree");
    }

    public void OnClose(QWCloseResult result)
    {
        // Tasks may have been completed while the wall was open, so the server is asked once it
        // closes. Other screens need no action.
        if (result.screenName == OfferwallScreen)
            PlatformManager.Instance.GetOfferwallItem_packetSend();
    }
}
