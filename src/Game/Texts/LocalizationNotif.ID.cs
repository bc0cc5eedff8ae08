/*
 * Supplies the names from which MakeKeys builds the keys, in an order that must match the
 * constants of LocalizationNotif; Get casts members to int bit by bit, so the underlying type must
 * stay int.
 */
namespace LiveOps;

public sealed partial class LocalizationNotif
{
    /// <summary>The numbers of the texts as a type of their own. The keys are made from these names.</summary>
    public enum ID
    {
        /// <summary>
        /// Makes the next member 0 and stands for an unknown key. MakeKeys drops one name for it;
        /// without it, notif_body_for_inactive would lose its key.
        /// </summary>
        NONE = -1,
        notif_title_daily_1,
        notif_title_daily_2,
        notif_title_daily_3,
        notif_title_daily_4,
        notif_title_daily_5,
        notif_title_daily_6,
        notif_title_daily_7,
        notif_title_for_inactive_1,
        notif_title_for_inactive_2,
        notif_title_for_inactive_3,
        notif_title_for_inactive_4,
        notif_title_for_event_1,
        notif_title_for_event_2,
        notif_title_for_event_3,
        notif_title_for_event_4,
        notif_title_for_event_5,
        notif_title_for_event_6,
        notif_body_daily_1,
        notif_body_daily_2,
        notif_body_daily_3,
        notif_body_daily_4,
        notif_body_daily_5,
        notif_body_daily_6,
        notif_body_daily_7,
        notif_body_for_inactive,
    }
}
