/// Calls whose values the compiler holds against the method's own parameters.
public static class RelayViewCalls
{
    extension(RelayView view)
    {
        public void Call(Action call, RelayTarget target) => view.Call(call.Method.Name, target);
        public void Call(Action call, RelayPlayer? player) => view.Call(call.Method.Name, player);
        public void Call<T1>(Action<T1> call, RelayTarget target, T1 v1) => view.Call(call.Method.Name, target, v1!);
        public void Call<T1>(Action<T1> call, RelayPlayer? player, T1 v1) => view.Call(call.Method.Name, player, v1!);
        public void Call<T1, T2>(Action<T1, T2> call, RelayTarget target, T1 v1, T2 v2) => view.Call(call.Method.Name, target, v1!, v2!);
        public void Call<T1, T2>(Action<T1, T2> call, RelayPlayer? player, T1 v1, T2 v2) => view.Call(call.Method.Name, player, v1!, v2!);
        public void Call<T1, T2, T3>(Action<T1, T2, T3> call, RelayTarget target, T1 v1, T2 v2, T3 v3) => view.Call(call.Method.Name, target, v1!, v2!, v3!);
        public void Call<T1, T2, T3>(Action<T1, T2, T3> call, RelayPlayer? player, T1 v1, T2 v2, T3 v3) => view.Call(call.Method.Name, player, v1!, v2!, v3!);
        public void Call<T1, T2, T3, T4>(Action<T1, T2, T3, T4> call, RelayTarget target, T1 v1, T2 v2, T3 v3, T4 v4) => view.Call(call.Method.Name, target, v1!, v2!, v3!, v4!);
        public void Call<T1, T2, T3, T4>(Action<T1, T2, T3, T4> call, RelayPlayer? player, T1 v1, T2 v2, T3 v3, T4 v4) => view.Call(call.Method.Name, player, v1!, v2!, v3!, v4!);
        public void Call<T1, T2, T3, T4, T5>(Action<T1, T2, T3, T4, T5> call, RelayTarget target, T1 v1, T2 v2, T3 v3, T4 v4, T5 v5) => view.Call(call.Method.Name, target, v1!, v2!, v3!, v4!, v5!);
        public void Call<T1, T2, T3, T4, T5>(Action<T1, T2, T3, T4, T5> call, RelayPlayer? player, T1 v1, T2 v2, T3 v3, T4 v4, T5 v5) => view.Call(call.Method.Name, player, v1!, v2!, v3!, v4!, v5!);
        public void Call<T1, T2, T3, T4, T5, T6>(Action<T1, T2, T3, T4, T5, T6> call, RelayTarget target, T1 v1, T2 v2, T3 v3, T4 v4, T5 v5, T6 v6) => view.Call(call.Method.Name, target, v1!, v2!, v3!, v4!, v5!, v6!);
        public void Call<T1, T2, T3, T4, T5, T6>(Action<T1, T2, T3, T4, T5, T6> call, RelayPlayer? player, T1 v1, T2 v2, T3 v3, T4 v4, T5 v5, T6 v6) => view.Call(call.Method.Name, player, v1!, v2!, v3!, v4!, v5!, v6!);
        public void Call<T1, T2, T3, T4, T5, T6, T7>(Action<T1, T2, T3, T4, T5, T6, T7> call, RelayTarget target, T1 v1, T2 v2, T3 v3, T4 v4, T5 v5, T6 v6, T7 v7) => view.Call(call.Method.Name, target, v1!, v2!, v3!, v4!, v5!, v6!, v7!);
        public void Call<T1, T2, T3, T4, T5, T6, T7>(Action<T1, T2, T3, T4, T5, T6, T7> call, RelayPlayer? player, T1 v1, T2 v2, T3 v3, T4 v4, T5 v5, T6 v6, T7 v7) => view.Call(call.Method.Name, player, v1!, v2!, v3!, v4!, v5!, v6!, v7!);
        public void Call<T1, T2, T3, T4, T5, T6, T7, T8>(Action<T1, T2, T3, T4, T5, T6, T7, T8> call, RelayTarget target, T1 v1, T2 v2, T3 v3, T4 v4, T5 v5, T6 v6, T7 v7, T8 v8) => view.Call(call.Method.Name, target, v1!, v2!, v3!, v4!, v5!, v6!, v7!, v8!);
        public void Call<T1, T2, T3, T4, T5, T6, T7, T8>(Action<T1, T2, T3, T4, T5, T6, T7, T8> call, RelayPlayer? player, T1 v1, T2 v2, T3 v3, T4 v4, T5 v5, T6 v6, T7 v7, T8 v8) => view.Call(call.Method.Name, player, v1!, v2!, v3!, v4!, v5!, v6!, v7!, v8!);
    }
}
