/*
 * Lists acting steps as KVAnimationData objects, each naming a clip and, for many, a sound. The
 * steps for standing, posing and the face are static, so all who play one share the same object;
 * those for clothes, the clinic and groups are made anew with each GameAnimatorData. The fields
 * are readonly but the steps are not: setting Key, isProp or mWrapMode on a static step changes it
 * for everyone, and Clone gives a copy to change instead. A step plays once from the start of its
 * clip, unless its entry asks for WrapMode.Loop.
 */
namespace Hemline;

/// <summary>This catalogue names ready-made steps. They play under the controller <see cref="Controller"/>, which has all their clips.</summary>
public sealed class GameAnimatorData
{
    /// <summary>
    /// The clip names below have to exist in this controller, because no entry gives an assetsPath
    /// to fall back on. A field's name need not match its clip: Face_standby and Face_standby_loop
    /// both play face_standby, once and in a loop, and crew_ballet_idle_left plays
    /// main_scene_group_standby_right. Clips and sounds are shared as well, so replacing one can
    /// change several steps: the hiphop and boy entries name the same six clips, and
    /// CA_Dressup_pose uses the sound of CA_Dressup_head.
    /// </summary>
    public const string Controller = "Steps";

    // These steps stand and pose.
    public static readonly KVAnimationData CA_Common_Standby = new("common_standby"),
        CA_Common_Pose01 = new("common_pose01", "dance/player@common_pose01"),
        CA_Common_Pose02 = new("common_pose02", "dance/player@common_pose02"),
        CA_Common_Pose03 = new("common_pose03", "dance/player@common_pose03");

    // These steps move the face.
    public static readonly KVAnimationData Face_closeeye = new("face_closeeyes"),
        Face_openeye = new("face_openeyes"),
        Face_happylook = new("face_happylook", "mu_spa/player@face_happylook"),
        Face_nod = new("face_nod", "mu_spa/player@face_nod"),
        Face_sing = new("face_sing", "mu_spa/player@face_sing"),
        Face_hi = new("face_hi", "mu_spa/player@face_hi"),
        Face_look = new("face_look", "mu_spa/player@face_look"),
        Face_no = new("face_no", "mu_spa/player@face_no"),
        Face_pain = new("face_pain", "mu_spa/player@face_pain"),
        Face_perfume = new("face_perfume", "mu_spa/player@face_perfume"),
        Face_standby = new("face_standby"),
        Face_standby_loop = new("face_standby", wrapMode: WrapMode.Loop),
        Face_stay = new("face_stay"),
        Face_see = new("face_see"),
        Face_still = new("face_still"),
        Face_zhengmian = new("face_zhengmian"),
        Face_eyelash_left = new("eyelash_left_start"),
        Face_eyelash_right = new("eyelash_right_start"),
        Face_eyelash_left_loop = new("eyelash_left_loop"),
        Face_eyelash_right_loop = new("eyelash_right_loop");

    // These steps answer a change of clothes.
    public readonly KVAnimationData CA_Dressup_Idle = new("du_standby"),
        CA_Dressup_jacket = new("du_jacket", "voice/player01@du_jacket"),
        CA_Dressup_pants = new("du_pants", "voice/player01@du_pants"),
        CA_Dressup_like = new("du_satisfied", "voice/player01@du_satisfied"),
        CA_Dressup_unlike = new("du_not_satisfied", "voice/player01@du_not_satisfied"),
        CA_Dressup_head = new("du_head", "voice/player01@du_head"),
        CA_Dressup_pose = new("du_pose", "voice/player01@du_head");

    // These steps belong to a visit at the doctor's.
    public readonly KVAnimationData CA_Hospital_shengli = new("clinic_shengli", "voice/girl_cured"),
        CA_Hospital_shengli_Loop = new("clinic_shengli_loop", wrapMode: WrapMode.Loop),
        CA_Hospital_stabdby01 = new("clinic_standby01"),
        CA_Hospital_stabdby02 = new("clinic_standby02"),
        CA_Hospital_chiyao = new("clinic_chiyao", "voice/girl_medicine"),
        CA_Hospital_thermometer = new("clinic_thermometer"),
        CA_Hospital_smile = new("clinic_smile"),
        CA_Hospital_echometer = new("clinic_echometer"),
        CA_Hospital_icebag = new("clinic_icebag", "voice/girl_icebag"),
        CA_Hospital_dazhen = new("clinic_dazhen", "voice/girl_ injection");

    // These steps pose a group. The ballet dancers stand mirrored.
    public readonly KVAnimationData crew_hiphop_idle_left = new("main_scene_group_standby_left"),
        crew_hiphop_idle_right = new("main_scene_group_standby_right"),
        crew_hiphop_pose_left_001 = new("main_scene_group_pose1_left"),
        crew_hiphop_pose_right_001 = new("main_scene_group_pose1_right"),
        crew_hiphop_pose_left_002 = new("main_scene_group_pose2_left"),
        crew_hiphop_pose_right_002 = new("main_scene_group_pose2_right"),
        crew_boy_idle_left = new("main_scene_group_standby_left"),
        crew_boy_idle_right = new("main_scene_group_standby_right"),
        crew_boy_pose_left_001 = new("main_scene_group_pose1_left"),
        crew_boy_pose_right_001 = new("main_scene_group_pose1_right"),
        crew_boy_pose_left_002 = new("main_scene_group_pose2_left"),
        crew_boy_pose_right_002 = new("main_scene_group_pose2_right"),
        crew_ballet_idle_left = new("main_scene_group_standby_right"),
        crew_ballet_idle_right = new("main_scene_group_standby_left"),
        crew_ballet_pose_left_001 = new("main_scene_group_pose1_right"),
        crew_ballet_pose_right_001 = new("main_scene_group_pose1_left"),
        crew_ballet_pose_left_002 = new("main_scene_group_pose2_right"),
        crew_ballet_pose_right_002 = new("main_scene_group_pose2_left");
}
