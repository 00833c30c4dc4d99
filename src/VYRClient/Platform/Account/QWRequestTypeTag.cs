/*
 * Gives names to the numbers sent as requestTag in the JSON replies. QWResult exposes the tag as a
 * plain int, so listeners must compare it with these values, and changing one breaks the match
 * with the service.
 */
namespace VYRClient;

/// <summary>Identifies the request to which a result of the account service belongs.</summary>
public enum QWRequestTypeTag
{
    /// <summary>
    /// Also results from a missing or non-numeric tag, which QWResult reads as 0.
    /// </summary>
    None = 0,
    QWRequestTypeLogout = 3,
    QWRequestTypeUnregisterSVC = 4,
    QWRequestTypeGetUserInfo = 5,
    QWRequestTypeEnterOzu = 38,
    QWRequestTypeOnPush = 39,
    QWRequestTypeOffPush = 40,
    QWRequestTypeGetPromotion = 49,
    QWRequestTypeShowPromotion = 50,
    QWRequestTypePromotionMeta = 54,
    QWRequestTypePromotionPid = 55,
    QWRequestTypeSetupSecondPassword = 73,
    QWRequestTypeVerifySecondPassword = 74,
    ConnectGamePlatform = 8008,
    LogoutGamePlatform = 8012,
    QWRequestTypeLogin = 9000,
    QWRequestTypeLoginWithTwitter = 9992,
    QWRequestTypeLoginWithGPlus = 9997,
    QWRequestTypeLoginWithFB = 9998,
    QWRequestTypeLoginWithGuest = 9999,
}
