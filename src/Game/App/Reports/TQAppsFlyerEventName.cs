/// What is reported of players. The service knows these names: they are sent as they are spelled here.
public enum TQAppsFlyerEventName
{
    af_login = 0, af_ad_view = 1, af_content_view = 2, tq_login_reward = 4, tq_roulette = 5, tq_character = 6, tq_player_skill = 7,
    tq_campaign_start = 8, tq_campaign_end = 9, tq_campaign_first_clear = 10, tq_multiplay_start = 11, tq_multiplay_end = 12,
    tq_challenge_start = 13, tq_challenge_end = 14, tq_challenge_first_clear = 15, tq_purchase_cost = 16, tq_rpc_connect = 17, tq_rpc_fail = 18
}

public enum TQAppsFlyerEventParams
{
    tq_common_server_stage = 0, tq_common_app_version = 1, af_adrev_ad_type = 2, tq_ad_type = 3, tq_ad_type_value = 4, tq_is_canceled = 5,
    tq_ad_module = 6, af_content = 7, tq_content_sub = 8, tq_product_id = 12, tq_step = 14, tq_reward_type = 15, tq_result_item_id = 16,
    tq_result_item_count = 17, tq_current_count = 18, tq_ad_viewed = 19, tq_by_pass = 20, tq_char_id = 21, tq_level = 22, tq_is_reset = 23,
    tq_open_count = 24, tq_id = 25, tq_campaign_id_max = 26, tq_campaign_victory_type = 27, tq_battle_duration = 28, tq_battle_kill_boss = 29,
    tq_ad_view_count = 30, tq_room_id = 31, tq_char_ids = 32, tq_multiplay_type = 33, tq_multiplay_ally_count = 34,
    tq_multiplay_ally_live_count = 35, tq_multiplay_ally_exit_count = 36, tq_challenge_lv = 37, tq_cost_type = 38, tq_cost_type_value = 39,
    tq_cost_value = 40, tq_region = 41, tq_is_success = 42, tq_ex_max_ccu = 43, tq_ex_invalid_region = 44, tq_ex_cause = 45, tq_ex_cause_value = 46
}
