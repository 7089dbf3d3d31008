/// <summary>
/// Sorts wallet NFTs by what they are; Undefined is the default.
/// </summary>
public enum WalletNftCategory { Undefined = 0, Gem = 1, AccessCard = 2, MultiplayAccessCard = 3, RedKey = 4 }
