/*
 * Reports how the cloud status popup is opened and closed and which sign button is clicked in it.
 * The methods with a parameter are named after it instead of LogEvent.
 */
namespace Orvane.Services;

public sealed class UserSigning : AnalyticsCategory<UserSigning>
{
    public sealed class CloudStatusPopup : AnalyticsAction<CloudStatusPopup>
    {
        public sealed class Opened : AnalyticsLabel<Opened>
        {
            public static void LogOpenTypeEvent(string openType) => Log(("openType", openType));
        }

        public sealed class Closed : AnalyticsLabel<Closed>
        {
            public static void LogCloseTypeEvent(string closeType) => Log(("closeType", closeType));
        }

        public sealed class SignInClicked : AnalyticsLabel<SignInClicked>
        {
            /// <summary>
            /// Repeats the open type, so a sign-in can be traced to the way the popup was opened
            /// without a look at Opened; pass the same value to both.
            /// </summary>
            public static void LogWithOpenTypeEvent(string openType) => Log(("openType", openType));
        }

        public sealed class SignOutClicked : AnalyticsLabel<SignOutClicked>
        {
            public static void LogEvent() => Log();
        }
    }
}
