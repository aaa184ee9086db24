/*
 * Adds no members to ChallengeDialog; the separate type keeps these rows apart from
 * OutfitConfigDialogData.
 */
namespace Hemline;

public sealed class OotdConfigDialogData : ChallengeDialog;
