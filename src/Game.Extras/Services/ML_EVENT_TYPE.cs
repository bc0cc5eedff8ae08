namespace Analytics;

/// <summary>The first and the last of forty numbered milestones on which ad networks train their campaigns. The game sends none.</summary>
public enum ML_EVENT_TYPE { fs3_force_ad_success_8_s1 = 0, rewardads_2_d0 = 39 }
